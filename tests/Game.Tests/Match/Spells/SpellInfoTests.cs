/*
 * Checks the lines that a card shows about its spell: which there are and in what order, which
 * belong to the next level, and how a value is written for the player. The first test asks the
 * spell module of a drawn board, the second builds the info system on the databases of a game in
 * the menu, and the third formats single lines without a game.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Match.Spells;

public sealed class SpellInfoTests
{
    /// <summary>
    /// Amounts such as damage appear by type alone, so tuning them breaks nothing here, while a
    /// changed range or duration does. Kinds such as Trap and Trick are lines of their own with the
    /// value 0.
    /// </summary>
    [Theory]
    [InlineData("FireBall01", "CastRange 4, AoeRange 1, Damage, AoeDamage")]
    [InlineData("HealingAura01", "AoeRange 1, Healing")]
    [InlineData("DuzevaShove01", "CastRange 2, AoeRange 2, Trick 0, DiagonalMovement 2, Damage")]
    [InlineData("Dizzy01", "CastRange 4, Curse 0, Damage")]
    [InlineData("DistantStun01", "CastRange 5, Trick 0, Damage, StunDuration 2")]
    [InlineData("VivarIradsRimeKingsBite01", "CastRange 2, Damage, Healing, FreezeDuration 2")]
    [InlineData("FrostBitterSBreath01", "AoeRange 3, Damage, FreezeDuration 2")]
    [InlineData("Shield01", "CastRange 3, ShieldCharge 3, ShieldPower")]
    [InlineData("Backlash01", "CastRange 3, DamageBack, DamageReceivedModified -20%")]
    [InlineData("LastingFireTrap01", "CastRange 3, Trap 0, TrapDuration 16, Damage, BurnDamage")]
    [InlineData("SunPopLightningTrap01", "CastRange 3, Trap 0, Damage, StunDuration 2")]
    [InlineData("AccelerateTime01", "TimeModification 3, Healing")]
    [InlineData("BackToTheFuture01", "TimeModification -3, Healing")]
    [InlineData("MidnightSun01", "Healing")]
    [InlineData("MadGnome01", "CastRange 2")]
    public void A_card_tells_its_ranges_then_its_kind_then_its_effects(string spell, string expected)
    {
        // No heroes are placed and no match begins, as the lines are asked for by the spell's id
        // alone.
        using var match = DrawnMatch.OnBoard("flat 3x3");
        Assert.Equal(expected, Outline(match.Module<ISpellModule>().SpellInfoSystem.GetSpellInfos(new SpellId(spell))));
    }

    /// <summary>
    /// The question is put with FireBall01 both times; the level that counts is the owned one.
    /// Level 3 leads to FireBall04, and after level 12 nothing follows.
    /// </summary>
    [Theory]
    [InlineData(3, "FireBall04")]
    [InlineData(12, null)]
    public void The_next_level_is_that_after_the_one_the_player_owns(int owned, string? next)
    {
        using var game = RunningGame.InMenu();
        game.Give(player =>
        {
            // Removed first, so that the player holds the card once, at the level under test.
            player.Cards.RemoveAll(static card => card.cardId == 1);
            player.Cards.Add(new UserCardDto { cardId = 1, currentLevel = owned });
        });
        var cards = GameEngine.Module<ICardModule>();
        // The inventory was changed directly, so the module's card has to be brought up to date
        // before the next level is asked for.
        cards.UpdateCard(cards[IdMapping.GetSpellGroupId(1)]);

        var infos = new SpellInfoSystem(GameEngine.Module<IDatabasesModule>());
        Assert.Equal(next is null ? [] : infos.GetSpellInfos(new SpellId(next)), infos.GetSpellInfosNextLevel(new SpellId("FireBall01")));
    }

    // Both players' turns count in the rules. Frost that is cast in one's own turn costs the enemy one of theirs.
    [Theory]
    [InlineData(ESpellInfoType.FreezeDuration, 3, false, false, "1")]
    [InlineData(ESpellInfoType.TrapDuration, 16, false, false, "8")]
    [InlineData(ESpellInfoType.TimeModification, 3, false, true, "+3")]
    [InlineData(ESpellInfoType.DamageBack, 45, true, false, "45%")]
    [InlineData(ESpellInfoType.DamageReceivedModified, -20, true, true, "-20%")]
    [InlineData(ESpellInfoType.Damage, 30, true, true, "+30%")]
    public void A_player_reads_durations_in_turns_of_one_side_and_a_sign_only_on_a_change(
        ESpellInfoType type, int value, bool isPercentage, bool isChange, string expected) =>
        Assert.Equal(expected, new SpellEffectInfo(type, value, isPercentage) { IsChange = isChange }.DisplayValue.ToString());

    /// <summary>Without the amounts that may be tuned; <see cref="EverySpellTests"/> holds those against what the cards do.</summary>
    private static string Outline(List<SpellEffectInfo> lines) => string.Join(", ", lines.Select(static line => line.Type switch
    {
        ESpellInfoType.Damage or ESpellInfoType.AoeDamage or ESpellInfoType.Healing or ESpellInfoType.ShieldPower
            or ESpellInfoType.DamageBack or ESpellInfoType.BurnDamage => $"{line.Type}",
        _ => $"{line.Type} {line.Value}{(line.IsPercentage ? "%" : "")}",
    }));
}
