using System.Globalization;

namespace Fennow.Protocol.Backend;

/// <summary>A request that is ready to be sent, and the record that answers it.</summary>
public sealed class Route<TAnswer>(HTTPMethods method, ERestServiceType service, string path) : WebCallInfo(method, service, path)
    where TAnswer : class
{
    /// <summary>Puts the parameters into the address, encoded so that none can change where the request goes.</summary>
    public Route<TAnswer> Fill(params object[] parameters)
    {
        url = string.Format(CultureInfo.InvariantCulture, url, [.. parameters.Select(Encoded)]);
        return this;
    }

    private static object Encoded(object parameter) =>
        Uri.EscapeDataString(Convert.ToString(parameter, CultureInfo.InvariantCulture) ?? "");
}

/// <summary>A request that needs a record in its body before it can be sent.</summary>
public sealed class Route<TBody, TAnswer>(HTTPMethods method, ERestServiceType service, string path) : WebCallInfo(method, service, path)
    where TBody : class
    where TAnswer : class
{
    public Route<TAnswer> With(TBody body) => new(Method, Service, Path) { Body = body, eImportance = eImportance };
}
