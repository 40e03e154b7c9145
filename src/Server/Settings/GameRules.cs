using System.Text.Json.Nodes;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Server.Chat;
using Fennow.Server.Players;

namespace Fennow.Server.Settings;

/// <summary>What the services go by: the settings, the tables that follow from them, and the game's content.</summary>
public sealed record GameRules(ServicesSettings Settings, BalancingTables Tables, Catalogue Catalogue)
{
    public WordFilter Words { get; } = new(Settings.chat.filteredWords);

    /// <param name="shippedFolder">Holds services.json and catalogue.json as they come with the program.</param>
    /// <param name="ownFolder">May hold a services.json that says what differs here.</param>
    public static GameRules Load(string shippedFolder, string ownFolder, bool skipsTutorial = false)
    {
        const string Name = "services.json";
        var (shipped, own) = (Path.Combine(shippedFolder, Name), Path.Combine(ownFolder, Name));
        var defaults = skipsTutorial ? new JsonObject { ["newUser"] = new JsonObject { ["onboardingStep"] = NewPlayers.TutorialCompleted } } : [];
        var settings = ServicesFile.Read<ServicesSettings>(shipped, own, defaults);
        var catalogue = new Catalogue(ServicesFile.Read<ServicesCatalogue>(Path.Combine(shippedFolder, "catalogue.json")));
        var changedAt = new DateTimeOffset(new[] { shipped, own }.Max(File.GetLastWriteTimeUtc)).ToUnixTimeMilliseconds();

        SettingsCheck.Run(settings, catalogue);
        return new GameRules(settings, new BalancingTables(settings, changedAt), catalogue);
    }
}
