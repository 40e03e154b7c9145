namespace Fennow.Protocol.Backend.Progression;

/// <summary>When matches give gold twice, in milliseconds since 1970.</summary>
public sealed class GetDoubleCoinsConfigResponse
{
    public long startDate;
    public long endDate;
    public long now;
}
