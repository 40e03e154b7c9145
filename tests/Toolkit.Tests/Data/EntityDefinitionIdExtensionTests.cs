/*
 * Starts a game on the built content with the databases module added before Start, then asks an
 * identifier for its kind. The expectation rests on that content, where VoriraDefinition is a hero
 * and not a trap.
 */
using Fennow.Game.Content;
using Fennow.Game.Definitions;
using Fennow.Game.Tests;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Toolkit.Data;

namespace Fennow.Toolkit.Tests.Data;

public sealed class EntityDefinitionIdExtensionTests
{
    [Fact]
    public void A_piece_is_known_by_its_type()
    {
        using var game = TestGame.WithBuiltContent();
        game.Add<IDatabasesModule, DatabasesModule>(new DatabasesModule(AssetPath.Of("config/DatabaseHolderModuleConfig")));
        game.Start();
        var vorira = new EntityDefinitionId("VoriraDefinition");

        Assert.Equal((true, false), (vorira.IsType(EEntityType.Hero), vorira.IsType(EEntityType.Trap)));
    }
}
