/*
 * Takes the shipped cards and abilities from IdMappingTables, plays them in the Arena and checks
 * that their texts, the foreseen damage and the real outcome agree. Play is the common path: it
 * gets the possible aims from AimsOf, asks Foresee before anything is cast, then casts and
 * compares. Measure wraps a step and gives the differences in health in the order of the enemies
 * and allies arrays, so positions in its results have a meaning. Health and forecasts must be read
 * before the cast that changes them.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>
/// Plays all that is shipped, on two clients. A cast that does not end, a mark that is waited for in vain and any other
/// logged error fail the match itself.
/// </summary>
public sealed class EverySpellTests
{
    /// <summary>
    /// Cards picks from these by group plus level, modulo their number: with five heroes, group 7
    /// at level 1 would be played by the one at index 3.
    /// </summary>
    private static readonly string[] heroes = [.. IdMappingTables.Heroes.Select(static hero => NameOf(hero.EntityDefinition))];
    /// <summary>
    /// The order is relied on: healing[0] is read as that of our hero.
    /// </summary>
    private static readonly string[] allies = ["ours", "friend"];
    /// <summary>
    /// The order is relied on: damage[0] is read as that of the enemy hero and damage[1] as that of
    /// the golem beside the main target.
    /// </summary>
    private static readonly string[] enemies = ["theirs", "their golem", "their bear"];

    /// <summary>The heroes take turns, so that the marks of each figure are waited for.</summary>
    public static IEnumerable<object[]> Cards =>
        from card in IdMappingTables.Spells
        from level in new[] { 1, IdMappingTables.CardRarity.Single(rarity => rarity.Rarity == card.Rarity).MaxLevel }
        select new object[] { card.Id, level, heroes[(card.BackendSpellGroup + level) % heroes.Length] };

    /// <summary>
    /// Entries without a valid id are left out, since the tests look each ability up by its name.
    /// </summary>
    public static IEnumerable<object[]> Abilities =>
        from ability in IdMappingTables.Abilities
        where ability.Id.IsValid
        select new object[] { NameOf(ability.EntityDefinition), ability.Id.Name };

    /// <summary>Each card, each ability that is cast, and a blow under each of the others.</summary>
    public static IEnumerable<object[]> Casts =>
        IdMappingTables.Spells.Select(static card => new object[] { "Rodezuzu", "", card.Id }).Concat(Abilities.Select(static ability => new[] { ability[0], ability[1], "" }));

    [ParallelTheory]
    [MemberData(nameof(Cards))]
    public void A_card_deals_and_heals_what_its_lines_tell(string card, int level, string hero)
    {
        using var clients = Arena.OnTwoClients(Arena.HalfOf(card), hero);
        var match = clients.First;
        var spell = match.Definitions.Spells[match.Spell(card, level)];
        var lines = match.Module<ISpellModule>().SpellInfoSystem.GetSpellInfos(match.Spell(card, level));

        // Everything Play does is counted together: the first cast, a second one on an ally, and
        // the enemy's walk into a trap.
        var (damage, healing) = Measure(match, () => Play(match, match.Spell(card, level)));

        // Healing in percent is a fraction of the card's own hit; damage in percent is a fraction of later ones.
        var heal = lines.Find(static line => line.Type == ESpellInfoType.Healing);
        // A card without such a line is expected to measure 0. A heal of 50 percent on a strongest
        // hit of 30 is told as 15.
        var (toldDamage, toldHealing) = (
            lines.Find(static line => line is { Type: ESpellInfoType.Damage, IsPercentage: false }).Value,
            heal.IsPercentage ? Math.Round(heal.Value * damage.Max() / 100d) : heal.Value);
        // Compared as one text, so that a failure shows damage and healing side by side.
        Assert.Equal($"{toldDamage} damage, {toldHealing} healing", $"{damage.Max()} damage, {healing.Max()} healing");
        Assert.All(lines.Where(static line => line.Type == ESpellInfoType.AoeDamage), line => Assert.Equal(line.Value, damage[1]));
        if (spell.SpellType == ESpellType.Minion)
        {
            // The minion stands on d5, the first aim that is free, because the enemy hero holds
            // d4. It is then made to strike once in melee and once at range, and each blow must
            // take the told damage, hence the factor 2.
            var told = match.Module<IInGameHirelingsModule>().GetHirelingInfo(spell, level, EClockCycle.Day);
            Assert.Equal(told[ECharacterInfoType.Health], match.Name("new", at: "d5").HealthOf("new"));
            Assert.Equal(2 * told[ECharacterInfoType.Damage], Measure(match, () => match.Attack("new", "theirs").Attack("new", "theirs", isRanged: true)).Damage[0]);
        }

        clients.AssertAgree();
    }

    [ParallelTheory]
    [MemberData(nameof(Abilities))]
    public void An_ability_deals_and_heals_what_its_text_tells(string hero, string name)
    {
        using var clients = Arena.OnTwoClients(hero: hero, ability: name);
        var match = clients.First;
        var ability = match.Definitions.Abilities[new AbilityId(name)].Ability;
        // A passive ability has no spell to cast, so blows are exchanged by night and by day, in
        // melee and at range. No amounts are checked here, only that it runs and that the clients
        // agree.
        if (ability.ActivationType == ESpellActivationType.Passive)
        {
            foreach (var dayStep in new[] { Arena.Night, Arena.Day })
            {
                match.NextTurnAt(dayStep).Attack("theirs", "ours").NextTurn().Attack("ours", "theirs").Attack("ours", "their golem", isRanged: true);
            }
        }
        else
        {
            var text = match.Game.Platform.Texts[ability.AbilityDesc];
            // What our hero has lost is added back, because its healing is a share of full health
            // and it has to be wounded for healing to show.
            var (ourHealth, theirHealth) = (match.HealthOf("ours") + match.DamageOf("ours"), match.HealthOf("theirs"));
            // Read before the cast, like the two healths. A text with "50% attack" and an attack
            // of 40 give a blow of 20.
            var blow = Fraction(text, "attack") * match.StatOf("ours", EStat.AttackDamage) / 100;

            var (damage, healing) = Measure(match, () => Play(match, ability.ActiveAbilitySpell));

            // A phrase missing from the text counts as 0, so an ability that tells of no damage or
            // healing must cause none.
            Assert.Equal(blow + Math.Round(Fraction(text, "of its health") * theirHealth / 100d), damage[0]);
            Assert.Equal(Math.Round(Fraction(text, "(of their )?health") * ourHealth / 100d), healing[0]);
        }

        clients.AssertAgree();
    }

    [ParallelTheory]
    [MemberData(nameof(Casts))]
    public void What_a_cast_takes_from_either_side_is_foreseen_also_under_shields_thorns_and_war_cries(string hero, string ability, string card)
    {
        // An empty ability or card in the row means that there is none.
        using var match = Arena.Begin(Arena.HalfOf(card), hero, ability.Length > 0 ? ability : null);
        string[] units = [.. allies, "scout", .. enemies, "their gnome"];
        // Given to both sides, so that the forecast has to reckon with what lowers, returns or
        // alters damage for the caster's side as well.
        foreach (var status in new[] { "ShieldStatus01", "BacklashStatus09", "WarCryStatus" })
        {
            Array.ForEach(units, unit => match.Give(unit, status));
        }

        // The card comes first, then the spell of an active ability; a passive ability is tried
        // under the hero's ranged basic attack.
        var spell = card.Length > 0 ? match.Spell(card)
            : match.Definitions.Abilities[new AbilityId(ability)].Ability.ActiveAbilitySpell is { IsValid: true } active ? active
            : match.Module<IEntityModule>().GetEntityBasicAttack(match.Id("ours"), isRanged: true);
        var aim = AimsOf(match, spell)[0];
        // Has to come before the cast, as the forecast is worked out from the board as it stands.
        var foreseen = Foresee(match, spell, aim);
        var losses = units.ToDictionary(static unit => unit, static _ => 0);
        foreach (var unit in units)
        {
            var health = match.HealthOf(unit);
            // Adds up each drop instead of comparing start and end, so that healing cannot hide a
            // loss: 100 to 70 to 85 counts as 30, not 15.
            match.Module<IStatsModule>().RegisterStatModifiedEvent(match.Entity(unit).StatsPackId, EStat.HitPoints, (now, _, _) =>
            {
                losses[unit] += Math.Max(0, health - now);
                health = now;
            });
        }

        match.Cast(spell.Name, aim);

        Assert.Equal(Tell(unit => losses[unit]), Tell(foreseen));

        // Units that lose nothing are left out, so both texts name just those that are hurt, in
        // the order of units.
        string Tell(Func<string, int> lossOf) => string.Join("; ", units.Where(unit => lossOf(unit) > 0).Select(unit => $"{unit} -{lossOf(unit)}"));
    }

    // The enemy is out of reach, and neither side has hirelings.
    [Fact]
    public void The_player_is_told_when_a_spell_would_find_nobody()
    {
        // The heroes stand eight tiles apart, at the two ends of the middle row.
        using var match = DrawnMatch.OnBoard("flat 9x3").Hero("ours", at: "a2").Hero("theirs", at: "i2").Begin();
        var cards = IdMappingTables.Spells.Select(card => match.Spell(card.Id, level: 1));
        var abilities = IdMappingTables.Abilities.Where(static ability => ability.Id.IsValid).Select(ability => match.Definitions.Abilities[ability.Id].Ability.ActiveAbilitySpell);

        // Collects the spells that find no target and yet do not have the flag set that would tell
        // the player so. Shoves are left out. The query runs only when the assertion below reads
        // it, so the match must still be open then.
        var silent = cards.Concat(abilities.Where(static spell => spell.IsValid)).Where(id =>
            match.Definitions.Spells[id] is { IfTargetsValidate: false, TargetingMethod: not ETargetingMode.Shove }
            && match.Module<ISpellModule>().GetAvailableTargetsFromTile(id, match["a2"], match.Id("ours"), static _ => true).Count == 0);

        Assert.Empty(silent);
    }

    private static string NameOf(EntityDefinitionId definition) => definition.Name.Replace("Definition", "");

    /// <summary>
    /// Gives the number before the first "% ofWhat", or 0 if there is none. The phrase is itself a
    /// pattern and may hold groups, because the number's group stands before them and stays the
    /// first.
    /// </summary>
    private static int Fraction(string text, string ofWhat) => Regex.Match(text, $@"(\d+)% {ofWhat}") is { Success: true } found ? int.Parse(found.Groups[1].Value) : 0;

    /// <summary>Where our hero in the <see cref="Arena"/> can aim it, at an enemy if it may be one.</summary>
    private static string[] AimsOf(DrawnMatch match, SpellId id)
    {
        // The tiles are tried in a fixed order: the enemy on d4, the free d5, our hero's own c4
        // and the friend's c3. One is kept if it is in range from c4 and the spell finds a target
        // there. A shove needs two tiles, the unit's and the one it is pushed to, in one text. The
        // result may be empty, and callers that take the first aim then fail.
        var (spells, spell, hero) = (match.Module<ISpellModule>(), match.Definitions.Spells[id], match.Id("ours"));
        var range = spells.GetSpellArea(spell.CastPattern, spell.NeedLineOfSight, match["c4"], hero);
        return spell.TargetingMethod == ETargetingMode.Shove
            ? ["d4 d6"]
            : [.. "d4 d5 c4 c3".Split().Where(tile => range.Contains(match[tile]) && spells.GetSpellTargets(id, [match[tile]], hero).Count > 0)];
    }

    /// <returns>What our hero's cast would take from a unit of that name.</returns>
    private static Func<string, int> Foresee(DrawnMatch match, SpellId id, string aim)
    {
        // Asked at once and not when the returned function is called, so the answers keep to the
        // board before the cast. A unit that is not in the result loses 0.
        var losses = match.Module<ISpellModule>().ForeseeDamage(id, [.. aim.Split().Select(tile => match[tile])], match.Id("ours"));
        return unit => losses.GetValueOrDefault(match.Id(unit));
    }

    /// <summary>Casts it where it can be aimed, which takes what was foreseen, and lets the enemy walk into what it has left behind.</summary>
    private static void Play(DrawnMatch match, SpellId id)
    {
        var (spell, aims) = (match.Definitions.Spells[id], AimsOf(match, id));
        var foreseen = Foresee(match, id, aims[0]);
        Assert.Equal(enemies.Select(foreseen), Measure(match, () => match.Cast(id.Name, aims[0])).Damage);

        // This pattern means that d4 and c4 can be aimed at but d5 cannot, so the spell takes
        // units of either side.
        if (spell.TargetingMethod == ETargetingMode.ValidTargets && aims is ["d4", "c4", ..])
        {
            // It is one thing to an enemy and another to an ally.
            match.Cast(id.Name, on: "c4");
        }

        // A trap or trick may do its work only when somebody steps on it, so the enemy walks from
        // d4 to d5 after the cast.
        if ((spell.PowerCategory & (EPowerCategory.TRAP | EPowerCategory.TRICK)) != 0)
        {
            match.Move("theirs", "d4 d5");
        }
    }

    /// <summary>What each of <see cref="enemies"/> loses, and each of <see cref="allies"/> gains.</summary>
    private static (int[] Damage, int[] Healing) Measure(DrawnMatch match, Action step)
    {
        var before = enemies.Concat(allies).ToDictionary(unit => unit, match.HealthOf);
        step();
        // An ally that is gone is skipped, which would otherwise count as a great negative
        // healing; the array is then shorter. An enemy that is gone still counts, with all the
        // health it had.
        return ([.. enemies.Select(unit => before[unit] - match.HealthOf(unit))], [.. allies.Where(match.Has).Select(unit => match.HealthOf(unit) - before[unit])]);
    }
}
