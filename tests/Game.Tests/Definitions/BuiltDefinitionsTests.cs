/*
 * Checks the game's real definitions for consistency, above all that the numbers of the backend
 * and the identifiers of the game lead to each other in both directions. The constructor loads all
 * databases from the built content, and the tests then only read them. The broad test walks the
 * tables of IdMappingTables row by row, while the others pick single cards, heroes, maps and
 * patterns as samples. A failure here can therefore come from changed content as well as from
 * changed code.
 */
using Fennow.Game.Content;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Traps;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Show;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Definitions;

/// <summary>The game's own definitions, as the databases hand them out of the built bundles.</summary>
public sealed class BuiltDefinitionsTests : IDisposable
{
    private readonly TestGame game = TestGame.WithBuiltContent();
    private readonly DatabasesModule databases;

    public BuiltDefinitionsTests()
    {
        // The module has to be registered before Start, which is what loads the databases.
        databases = game.Add<IDatabasesModule, DatabasesModule>(new DatabasesModule(AssetPath.Of("config/DatabaseHolderModuleConfig")));
        game.Start();
    }

    [Fact]
    public void Everything_with_a_backend_number_is_found_by_it_and_leads_back_to_it()
    {
        // ToDictionary throws on a repeated key, so this also checks that no two cards share a
        // CardId.
        var cards = game.Platform.Assets.Get<CardModuleConfig>("definitions/CardModuleConfig").CardsDefinition.ToDictionary(card => card.CardId);
        var heroes = game.Platform.Assets.Get<HeroModuleConfig>("definitions/HeroModuleConfig");
        // Pairs each card with every level from 1 to the maximum of its rarity. Single throws if a
        // rarity is missing from the table or stands in it twice.
        var levels = (
            from card in IdMappingTables.Spells
            from level in Enumerable.Range(1, IdMappingTables.CardRarity.Single(rarity => rarity.Rarity == card.Rarity).MaxLevel)
            select (Card: card, Level: level, Id: IdMapping.GetSpellId(card.BackendSpellGroup, level))).ToList();

        Assert.All(levels, card =>
        {
            // As it comes over the wire: the integer alone.
            Assert.Equal(card.Level, databases.Spells[new SpellId(card.Id.Id)].Level);
            Assert.Equal(card.Card.BackendSpellGroup, IdMapping.GetBackendFromSpellId(card.Id));
            // The way back from spell to card ignores the level. The table holds the rarity as
            // text, so the value of the card is turned into text to compare.
            Assert.Equal(card.Card.Rarity, $"{cards[IdMapping.GetSpellGroupIdFromSpellId(card.Id)].Rarity}");
        });
        Assert.All(IdMappingTables.Heroes, hero =>
        {
            Assert.Equal(EEntityType.Hero, databases.Entities[IdMapping.EnityDefinitionIdByHeroId(hero.BackendId)].Type);
            // The way back takes two steps, from the entity to the hero's id and from there to the
            // backend number.
            Assert.Equal(hero.BackendId, IdMapping.BackendHeroId(heroes.EntityDefinitionToHeroId(hero.EntityDefinition)));
        });
        // Rows without a valid id are skipped, as there is no ability to look up for them.
        Assert.All(IdMappingTables.Abilities.Where(ability => ability.Id.IsValid), ability =>
        {
            // Backend numbers of abilities count from 1 within a hero and the list from 0, so
            // ability 3 is found at index 2. This holds only while the list is sorted by Order
            // without gaps.
            Assert.Equal(ability.Id, databases.Abilities.GetAbilitiesforHero(ability.EntityDefinition)[ability.BackendId - 1].Id);
            Assert.Equal(ability.BackendId, databases.Abilities[ability.Id].Ability.Order);
        });
        Assert.All(IdMappingTables.Skins, skin =>
        {
            Assert.Equal(skin.Id, databases.Skins[skin.BackendId].Id);
            // The skin leads back to its number and also to the hero it belongs to, so a skin
            // filed under the wrong hero fails here.
            Assert.Equal((skin.BackendId, skin.EntityDefinition), (databases.Skins[skin.Id].SkinJavaId, databases.Skins[skin.Id].HeroEntityId));
        });
        Assert.All(Enumerable.Range(1, 10), tier =>
        {
            Assert.Equal(tier, databases.Tier.TierIdToInt(databases.Tier.IntToTierId(tier)));
            // Each tier must name a map that exists, or a match of that tier would have no board
            // definition to look up.
            Assert.True(databases.Maps.Contains(databases.Tier[tier].MapId));
        });
        Assert.IsType<CharacterDefinition>(databases.Entities[heroes.HeroIdToEntityDefinition(new HeroId("0"))]);
        // The lookups above must not have logged a single entry, not even a warning.
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_trap_card_lays_its_trap_at_its_own_level()
    {
        var laid = databases.Spells[new("FireTrap07")].GetSpellEffectData<CreateEntityEffectData>()!;

        var trap = Assert.IsType<TrapDefinition>(databases.Entities[laid.ToCreateId]);

        // The trap picks the spell to cast by the level it was laid with, so the level in the
        // effect has to match the card: FireTrap07 leads to FireTrapHit07.
        Assert.Equal("FireTrapHit07", trap.GetSpellToCast(laid.Level).Name);
        // The spell that lays the trap waits for an animation event, but the one the trap casts
        // must not contain such a wait.
        Assert.DoesNotContain(databases.Spells[new("FireTrapHit07")].BaseSpellEffects, effect => effect is WaitForAnimationEventEffectData);
        Assert.Contains(databases.Spells[new("FireTrap07")].BaseSpellEffects, effect => effect is WaitForAnimationEventEffectData);
    }

    [Fact]
    public void A_hero_has_hit_points_that_start_full_for_every_level_and_half_of_the_day()
    {
        var hero = databases.Entities[new("VoriraDefinition")];

        var pack = hero.GetStatsPackId(EClockCycle.Night, 30);

        // The name of the pack joins the hero, the half of the day and the level.
        Assert.Equal("VoriraNight30", pack.Name);
        var health = databases.Stats[pack].Stats.Single(stat => stat.StatType == EStat.HitPoints);
        // Hit points begin at their maximum, and their range has both a lower and an upper end.
        Assert.Equal((EStatRangeType.MinMax, health.DefaultMax), (health.RangeType, health.DefaultValue));
    }

    /// <summary>
    /// Heroes and minions share the class CharacterDefinition, so the unit type is what tells them
    /// apart.
    /// </summary>
    [Theory]
    [InlineData("VoriraDefinition", EUnitType.HERO)]
    [InlineData("MadGnomeDefinition", EUnitType.MINION)]
    public void A_character_tells_whether_it_is_a_hero(string name, EUnitType type) =>
        Assert.Equal(type, Assert.IsType<CharacterDefinition>(databases.Entities[new(name)]).UnitType);

    [Fact]
    public void Diagrams_are_read_from_their_lowest_line_upwards()
    {
        var map = databases.Maps[new("FrostPass")];
        var beam = databases.GridPaterns[new("Beam3")];

        Assert.Equal([(BoardSideId.Left, 9), (BoardSideId.Right, 53)], map.PortalPoints.Select(point => (point.BoardSideId, point.TileId)));
        // The tile named by the left portal point must itself hold the portal, and nothing else.
        Assert.Equal("PortalDefinition", map.Tiles.Single(tile => tile.TileIndex == 9).Content.Single().Id.Name);
        Assert.Equal([new(0, 1), new(0, 2), new(0, 3)], beam.TileOffsetFromOrigin);
        // The pattern is stored pointing up and turned on request. A diagonal step moves on both
        // axes, so (0, 3) becomes (-3, 3) and the beam keeps its three tiles.
        Assert.Equal([new(-1, 1), new(-2, 2), new(-3, 3)], beam.GetGridPattern(EBoardOrientation.UP_LEFT));
        Assert.Equal(20, databases.GridPaterns[new("Range2")].TileOffsetFromOrigin.Count);
    }

    [Fact]
    public void Names_of_computer_players_are_reserved_letter_for_letter()
    {
        // The name ends in a no-break space, which is part of what is compared. A change of case
        // alone makes it an ordinary name.
        Assert.True(AiNames.IsAiName("Juniper\u00a0"));
        Assert.False(AiNames.IsAiName("juniper\u00a0"));
    }

    public void Dispose() => game.Dispose();
}
