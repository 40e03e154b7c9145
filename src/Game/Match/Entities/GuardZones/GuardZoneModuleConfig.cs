using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.GuardZones;

/// <summary>Who guards, how far, and what is seen and heard when an enemy comes near.</summary>
public sealed class GuardZoneModuleConfig
{
    /// <summary>Which of a side's own pieces guard.</summary>
    public required TargetValidationBlock AllEntitiesValidation { get; init; }

    /// <summary>The zone for each guard range, from 0 on. A greater range gets the last.</summary>
    public required IReadOnlyList<GridPatternId> GuardZonesPatterns { get; init; }

    /// <summary>Shown on each guard that reacts.</summary>
    public required VfxId OnGuardOpponentVfx { get; init; }

    /// <summary>Shown on the unit that enters.</summary>
    public required VfxId OnGuardAlliedVfx { get; init; }

    public required VfxArguments GuardVfxArgs { get; init; }

    public required SoundId OnGuardSfx { get; init; }
}
