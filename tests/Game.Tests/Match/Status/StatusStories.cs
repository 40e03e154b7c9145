using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Spells.Effects.Damage;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Status;

/// <summary>The steps that stories about statuses add to a <see cref="DrawnMatch"/>.</summary>
internal static class StatusStories
{
    /// <summary>Two heroes with 400 hit points, 40 attack and no guard zones, far from each other; it is day.</summary>
    public static DrawnMatch Duel() =>
        DrawnMatch.OnBoard("flat 7x7").WithFigures("Rodezuzu", hitPoints: 400, attack: 40).Hero("ours", at: "b2").Hero("theirs", at: "f6").Begin();

    public static DrawnMatch Define(this DrawnMatch match, string name, params BaseStatusEffectData[] effects) =>
        match.Define(new StatusData { Id = new StatusDataId(name) }, effects);

    public static DrawnMatch Define(this DrawnMatch match, StatusData data, params BaseStatusEffectData[] effects)
    {
        match.Definitions.Add(data.Id, new StatusDefinition { StatusData = data, StatusEffectsData = effects });
        return match;
    }

    /// <param name="statuses">With spaces between.</param>
    public static DrawnMatch GiveAll(this DrawnMatch match, string unit, string statuses) =>
        statuses.Split(' ', StringSplitOptions.RemoveEmptyEntries).Aggregate(match, (_, status) => match.Give(unit, status));

    public static DrawnMatch Take(this DrawnMatch match, string unit, string status)
    {
        match.Module<IStatusModule>().RemoveStatus(match.Id(unit), new StatusDataId(status));
        return match.Settle();
    }

    /// <summary>What a spell takes, in hit points or percent, as its definition has it.</summary>
    public static int DamageIn(this DrawnMatch match, string spell) => match.Definitions.Spells[match.Spell(spell)].GetSpellEffectData<ApplyDamageEffectData>()!.Damage;

    /// <summary>A hit of a basic attack with exactly this damage.</summary>
    public static DrawnMatch Hit(this DrawnMatch match, string target, int damage, string by = "ours", string spell = "BasicMelee")
    {
        match.Module<IEntityModule>().EntitySystem<ReceiveDamageEntitySystem>().ReceiveDamage(
            new HitInfo { Source = match.Id(by), Target = match.Id(target), Damage = damage, SpellId = match.Spell(spell) });
        return match.Settle();
    }

    public static DrawnMatch Resync(this DrawnMatch match)
    {
        match.Run(match.Local.Resync());
        return match.Settle();
    }

    /// <summary>The stacks in each list of statuses that the room was sent: "1 | 1 3 | " for three reports.</summary>
    public static string Reports(this DrawnMatch match) =>
        string.Join(" | ", match.Sent.OfType<UpdateEntityStatusesDto>().Select(static report => string.Join(' ', report.statuses!.Select(static record => record.stack))));
}
