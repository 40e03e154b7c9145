using System.Globalization;

namespace Fennow.Protocol.Backend;

/// <summary>One request to the services: where it goes and how much it matters.</summary>
public sealed class WebCallInfo
{
    public WebCallInfo(ERestServiceType serviceType, string route, EImportance eImportance = EImportance.Low)
        : this(EndPoints.Get(serviceType, EEndointType.Http) + route)
    {
        Service = serviceType;
        Route = route;
        this.eImportance = eImportance;
    }

    public WebCallInfo(string url)
    {
        this.url = url;
        Route = url;
    }

    /// <summary>The number of further sends after a failure.</summary>
    public enum EImportance
    {
        Low = 0,
        Normal = 1,
        High = 2,
        Reset = 3,
    }

    public string url;
    public EImportance eImportance;
    public int currentTry;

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
