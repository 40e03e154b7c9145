namespace Fennow.Game.Match.Status.Effects;

/// <summary>Changes the healing that the owner gets.</summary>
public sealed class ModifyHealingReceivedStatusEffectData : BaseStatusEffectData
{
    public int Percentage { get; init; }
}
