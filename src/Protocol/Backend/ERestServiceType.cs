namespace Fennow.Protocol.Backend;

/// <summary>The services; the version answer calls them by these names.</summary>
public enum ERestServiceType
{
    notSupported = -1,
    account = 0,
    inventory = 1,
    game = 2,
    progression = 3,
    shop = 4,
    guild = 5,
}
