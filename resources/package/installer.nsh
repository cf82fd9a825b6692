# What the installer for Windows does beside the packager's own steps, which call these macros by name.

!include "WordFunc.nsh"
!include "getProcessInfo.nsh"
Var pid

!define WINDOWS_KEY "Software\Microsoft\Windows\CurrentVersion"
!searchparse /file "${PROJECT_DIR}/packages/app-config/service-addresses.ts" 'PHONE_APP_ID = "' LINK_SCHEME '"'

!macro customInit
  # The packager's steps would remove the old version and then find nothing to unpack for this processor.
  !ifndef APP_64
    ${ifNot} ${IsNativeARM64}
      # In the system's own words and language: ERROR_INSTALL_PLATFORM_UNSUPPORTED.
      System::Call 'kernel32::FormatMessage(i 0x1200, p 0, i 1633, i 0, t .r0, i ${NSIS_MAX_STRLEN}, p 0)'
      MessageBox MB_OK|MB_ICONSTOP "$0" /SD IDOK
      Quit
    ${endIf}
  !endif
!macroend

# The last step before the old version is removed.
!macro customCheckAppRunning
  # The packager's search for running clients puts their folder between single quotes, also that of an O'Neil.
  StrCpy $9 $INSTDIR
  ${WordReplace} $9 "'" "''" "+" $INSTDIR
  !insertmacro IS_POWERSHELL_AVAILABLE
  !insertmacro _CHECK_APP_RUNNING
  StrCpy $INSTDIR $9

  !ifndef BUILD_UNINSTALLER
    # Whoever turns the computer off from here on has no client. So the next login runs this installer again.
    ${GetParameters} $R0
    WriteRegStr HKCU "${WINDOWS_KEY}\RunOnce" "${APP_ID}" '"$EXEPATH" $R0'
    # Windows may otherwise keep it in memory for a minute, and a power cut takes it.
    System::Call 'advapi32::RegFlushKey(i 0x80000001)'
  !endif
!macroend

# The old version couldn't be removed, and is still whole.
!macro customUnInstallCheck
  ${ifNot} ${Errors}
  ${andIf} $R0 != 0
    DeleteRegValue HKCU "${WINDOWS_KEY}\RunOnce" "${APP_ID}"
    # The client was ended for this. One that nobody has asked for ends again by itself.
    ${if} ${isForceRun}
      Exec '"$appExe" --updated'
    ${endIf}
    MessageBox MB_OK|MB_ICONEXCLAMATION "$(uninstallFailed): $R0"
    SetErrorLevel 2
    Quit
  ${endIf}
!macroend

!macro customInstall
  DeleteRegValue HKCU "${WINDOWS_KEY}\RunOnce" "${APP_ID}"
!macroend

# An update removes the old version by this, too.
!macro customUnInstall
  ${ifNot} ${isUpdated}
    DeleteRegValue HKCU "${WINDOWS_KEY}\RunOnce" "${APP_ID}"
    DeleteRegValue HKCU "${WINDOWS_KEY}\Run" "${APP_ID}"
    DeleteRegValue HKCU "${WINDOWS_KEY}\Explorer\StartupApproved\Run" "${APP_ID}"

    # Another installed client may have taken the links since.
    StrCpy $R0 '"$INSTDIR\${APP_EXECUTABLE_FILENAME}"'
    StrLen $R1 $R0
    ReadRegStr $R2 HKCU "Software\Classes\${LINK_SCHEME}\shell\open\command" ""
    StrCpy $R2 $R2 $R1
    ${if} $R2 == $R0
      DeleteRegKey HKCU "Software\Classes\${LINK_SCHEME}"
    ${endIf}
  ${endIf}
!macroend
