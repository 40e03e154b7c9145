namespace Fennow.Protocol.Backend;

/// <summary>What a request does with its address.</summary>
public enum HTTPMethods : byte
{
    Get = 0,
    Head = 1,
    Post = 2,
    Put = 3,
    Delete = 4,
}
