using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Casts;

/// <summary>Casts a further spell.</summary>
public sealed class CastSpellEffectData : SpellEffectData<CastSpellEffect>
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;

    /// <summary>On a tile the further spell finds its own targets.</summary>
    public EEffectTarget Target { get; init; } = EEffectTarget.TargetTile;

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => infos.GetSpellInfos(SpellId);
}
