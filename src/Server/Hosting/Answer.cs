namespace Fennow.Server.Hosting;

/// <summary>What a request is answered with: a record, a refusal, or neither when there is nothing to tell.</summary>
public readonly record struct Answer<T>(T? Record, Refusal? Refusal = null)
    where T : class
{
    public static implicit operator Answer<T>(T record) => new(record);

    public static implicit operator Answer<T>(Refusal refusal) => new(null, refusal);
}
