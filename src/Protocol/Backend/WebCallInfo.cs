namespace Fennow.Protocol.Backend;

/// <summary>One request to the services: where it goes, what it brings and how much it matters.</summary>
public abstract class WebCallInfo(HTTPMethods method, ERestServiceType service, string path)
{
    /// <summary>The number of further sends after a failure.</summary>
    public enum EImportance
    {
        Low = 0,
        Normal = 1,
        High = 2,
        Reset = 3,
    }

    /// <summary>The path with its parameters filled in. Whoever sends the request puts the address of the service before it.</summary>
    public string url = path;
    public EImportance eImportance;
    public int currentTry;

    public HTTPMethods Method => method;

    /// <summary><see cref="ERestServiceType.notSupported"/> for the root server.</summary>
    public ERestServiceType Service => service;

    /// <summary>The address inside the service, its parameters as {0}, {1} ...</summary>
    public string Path { get; } = path;

    /// <summary>The record that goes with the request, if it brings one.</summary>
    public object? Body { get; internal init; }
}
