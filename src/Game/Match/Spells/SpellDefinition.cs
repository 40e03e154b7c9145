using System.Text.Json.Serialization;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells.Effects;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells;

/// <summary>Everything that can be cast, at one level: a card, a summons, an attack or an ability.</summary>
public sealed class SpellDefinition
{
    /// <summary>When it may be cast; none means at any time.</summary>
    public EClockCycle ClockCycle { get; init; }

    public int Level { get; init; }

    public SpellCost Cost { get; init; } = new();

    public EPowerCategory PowerCategory { get; init; }

    public ESpellType SpellType { get; init; }

    public SequenceId OnCastSequence { get; init; } = SequenceId.Invalid;

    /// <summary>Whether it is of no use without a target in range; the HUD says so then.</summary>
    public bool IfTargetsValidate { get; init; }

    /// <summary>The tiles around the caster at which the spell may be aimed.</summary>
    public GridPatternId CastPattern { get; init; } = GridPatternId.Invalid;

    /// <summary>The area around the aimed tile; invalid means that tile alone.</summary>
    public GridPatternId AoePattern { get; init; } = GridPatternId.Invalid;

    public bool NeedLineOfSight { get; init; }

    /// <summary>Aims itself at the caster as soon as it is chosen.</summary>
    public bool AutoCastOnSelf { get; init; }

    public ETargetingMode TargetingMethod { get; init; }

    public ESpellTargetComputation TargetComputation { get; init; }

    public EAdditionalTargets AdditionalTargets { get; init; }

    [JsonPropertyName("targetValidation")]
    public TargetValidationBlock Validation { get; init; } = new();

    public TileValidation TileValidation { get; init; } = new();

    /// <summary>Played for each target, one after the other.</summary>
    public IReadOnlyList<BaseSpellEffectData> SpellEffects { get; init; } = [];

    /// <summary>Played once for each aimed tile, before there are targets.</summary>
    public IReadOnlyList<BaseSpellEffectData> BaseSpellEffects { get; init; } = [];

    /// <summary>The first effect of this kind among those for each target.</summary>
    public T? GetSpellEffectData<T>()
        where T : BaseSpellEffectData => SpellEffects.OfType<T>().FirstOrDefault();
}
