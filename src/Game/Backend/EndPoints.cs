using Fennow.Engine;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend;

/// <summary>Where this game's services answer, as the root server told at the start.</summary>
public static class EndPoints
{
    private static readonly PerGame<string> root = new(() => "");
    private static readonly PerGame<Dictionary<ERestServiceType, EndPoint>> endPoints =
        new(() => Enum.GetValues<ERestServiceType>().ToDictionary(service => service, _ => new EndPoint()));

    /// <summary>The root server, which tells where the services are.</summary>
    public static string baseUrl
    {
        get => root.Value;
        set => root.Value = value;
    }

    /// <summary>Keeps the addresses of a service. A name that is not known here belongs to a newer client and is passed over.</summary>
    /// <returns>Whether the name is known.</returns>
    public static bool UpdateEndPoint(string endpointName, string http, string tcp)
    {
        var isKnown = Enum.GetNames<ERestServiceType>().Contains(endpointName);
        if (isKnown)
        {
            endPoints.Value[Enum.Parse<ERestServiceType>(endpointName)] = new EndPoint(http + "/api", tcp + "/api");
        }

        return isKnown;
    }

    /// <returns>Nothing while the service's addresses are not known.</returns>
    public static string? Get(ERestServiceType serviceType, EEndointType endpointType) => endpointType switch
    {
        EEndointType.Http => endPoints.Value[serviceType].Http,
        EEndointType.Tcp => endPoints.Value[serviceType].Tcp,
        _ => throw new ArgumentOutOfRangeException(nameof(endpointType), endpointType, "Neither of the two addresses"),
    };

    private sealed record EndPoint(string? Http = null, string? Tcp = null);
}
