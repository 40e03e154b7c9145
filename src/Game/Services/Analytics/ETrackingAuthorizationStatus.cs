namespace Fennow.Game.Services.Analytics;

/// <summary>Whether the player lets advertisers follow them, on systems that ask this.</summary>
public enum ETrackingAuthorizationStatus
{
    ATTrackingManagerPlatformNotSupported = -1,
    ATTrackingManagerAuthorizationStatusNotDetermined = 0,
    ATTrackingManagerAuthorizationStatusRestricted = 1,
    ATTrackingManagerAuthorizationStatusDenied = 2,
    ATTrackingManagerAuthorizationStatusAuthorized = 3,
}
