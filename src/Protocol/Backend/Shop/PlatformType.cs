namespace Fennow.Protocol.Backend.Shop;

/// <summary>The name stands in the shop's route.</summary>
public enum PlatformType
{
    NONE = 0,
    APPLE = 1,
    ANDROID = 2,
}
