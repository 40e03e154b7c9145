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
    [Theory]
    [InlineData("FireBall01", "CastRange 4, AoeRange 1, Damage 66, AoeDamage 35")]
    [InlineData("HealingAura01", "AoeRange 1, Healing 58")]
    [InlineData("DuzevaShove01", "CastRange 2, AoeRange 2, DiagonalMovement 2, Damage 40")]
    [InlineData("Dizzy01", "CastRange 4, Curse 0, Damage 33")]
    [InlineData("DistantStun01", "CastRange 5, Trick 0, Damage 30, StunDuration 3")]
    [InlineData("VivarIradsRimeKingsBite01", "CastRange 2, Damage 41, Healing 50%, FreezeDuration 2")]
    [InlineData("FrostBitterSBreath01", "AoeRange 3, Damage 34, FreezeDuration 2")]
    [InlineData("Shield01", "CastRange 3, ShieldCharge 3, ShieldPower 25")]
    [InlineData("Backlash01", "CastRange 3, DamageBack 45%")]
    [InlineData("LastingFireTrap01", "CastRange 3, Trap 0, TrapDuration 16, Damage 61, BurnDamage 4%")]
    [InlineData("SunPopLightningTrap01", "CastRange 3, Trap 0, Damage 28, StunDuration 3")]
    [InlineData("AccelerateTime01", "TimeModification 3, Healing 18")]
    [InlineData("BackToTheFuture01", "TimeModification -3, Healing 18")]
    [InlineData("MidnightSun01", "Healing 44")]
    [InlineData("MadGnome01", "CastRange 2")]
    public void A_card_tells_its_ranges_then_its_kind_then_its_effects(string spell, string expected)
    {
        using var match = DrawnMatch.OnBoard("flat 3x3");
        Assert.Equal(expected, Write(match.Module<ISpellModule>().SpellInfoSystem.GetSpellInfos(new SpellId(spell))));
    }

    [Theory]
    [InlineData(3, "CastRange 4, AoeRange 1, Damage 76, AoeDamage 40")]
    [InlineData(12, "")]
    public void The_next_level_is_that_after_the_one_the_player_owns(int owned, string expected)
    {
        using var game = RunningGame.InMenu();
        game.Give(player =>
        {
            player.Cards.RemoveAll(static card => card.cardId == 1);
            player.Cards.Add(new UserCardDto { cardId = 1, currentLevel = owned });
        });
        var cards = GameEngine.Module<ICardModule>();
        cards.UpdateCard(cards[IdMapping.GetSpellGroupId(1)]);

        Assert.Equal(expected, Write(new SpellInfoSystem(GameEngine.Module<IDatabasesModule>()).GetSpellInfosNextLevel(new SpellId("FireBall01"))));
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

    private static string Write(List<SpellEffectInfo> lines) => string.Join(", ", lines.Select(static line => $"{line.Type} {line.Value}{(line.IsPercentage ? "%" : "")}"));
}
