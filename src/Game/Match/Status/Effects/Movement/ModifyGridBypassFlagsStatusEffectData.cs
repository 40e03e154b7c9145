using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Lets the owner pass tiles that would stop it.</summary>
public sealed class ModifyGridBypassFlagsStatusEffectData : BaseStatusEffectData
{
    public EClockCycle CycleCondition { get; init; }

    public EGridFlag Flags { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new ModifyGridBypassFlagsStatusEffect(this, status);
}
