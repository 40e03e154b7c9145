namespace Fennow.Protocol.Json;

/// <summary>A record that works something out of its members once they have been read.</summary>
public interface IAfterRead
{
    void OnAfterRead();
}
