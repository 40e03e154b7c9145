using Fennow.Server.Accounts;

namespace Fennow.Server.Hosting;

/// <summary>How a host is started.</summary>
/// <param name="DataFolder">Where the database lies, and a services.json with what differs here.</param>
public sealed record ServicesOptions(string DataFolder)
{
    /// <summary>Another port than the settings say; 0 takes any.</summary>
    public int? Port { get; init; }

    /// <summary>Another address to listen on than the settings say.</summary>
    public string? Bind { get; init; }

    /// <summary>Takes any free port when its own is taken. Only for a client in the same process, which learns the port.</summary>
    public bool MayMove { get; init; } = true;

    /// <summary>What comes with the program: services.json and catalogue.json.</summary>
    public string ShippedFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "services");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Off for whoever moves <see cref="Time"/> by hand, and then lets the rooms look at their deadlines after each move.</summary>
    public bool HasRoomTimer { get; init; } = true;

    /// <summary>For a host on which matches are only watched: they follow a fixed series.</summary>
    public bool IsExhibition { get; init; }

    /// <summary>Off for tests and samples, into which no offer is to pop up.</summary>
    public bool HasOffers { get; init; } = true;

    /// <summary>For samples, tests and benchmarks: new players begin in the hub, unless the settings in the data folder name a step.</summary>
    public bool SkipsTutorial { get; init; }

    public Random Random { get; init; } = new();

    public ISocialAccounts SocialAccounts { get; init; } = new NoSocialAccounts();

    /// <summary>Hears of failures. No line holds a token, an account or a request's body.</summary>
    public Action<string> Log { get; init; } = _ => { };
}
