using System.Globalization;

namespace Fennow.Protocol.Backend;

/// <summary>One request to the services: where it goes and how much it matters.</summary>
public sealed class WebCallInfo
{
    public WebCallInfo(ERestServiceType serviceType, string route, EImportance eImportance = EImportance.Low)
        : this(route)
    {
        Service = serviceType;
        this.eImportance = eImportance;
    }

    /// <summary>A request to the root server.</summary>
    public WebCallInfo(string route)
    {
        url = route;
        Route = route;
    }

    /// <summary>The number of further sends after a failure.</summary>
    public enum EImportance
    {
        Low = 0,
        Normal = 1,
        High = 2,
        Reset = 3,
    }

    /// <summary>The route with its parameters filled in. Whoever sends the request puts the address of the service before it.</summary>
    public string url;
    public EImportance eImportance;
    public int currentTry;

    /// <summary><see cref="ERestServiceType.notSupported"/> for the root server.</summary>
    public ERestServiceType Service { get; } = ERestServiceType.notSupported;

    /// <summary>The address inside the service, its parameters as {0}, {1} ...</summary>
    public string Route { get; }

    /// <summary>Puts the parameters into the address, encoded so that none can change where the request goes.</summary>
    public WebCallInfo Fill(params object[] parameters)
    {
        url = string.Format(CultureInfo.InvariantCulture, url, [.. parameters.Select(Encoded)]);
        return this;
    }

    private static object Encoded(object parameter) =>
        Uri.EscapeDataString(Convert.ToString(parameter, CultureInfo.InvariantCulture) ?? "");
}
