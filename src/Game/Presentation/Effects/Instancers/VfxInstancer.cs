namespace Fennow.Game.Presentation.Effects.Instancers;

/// <summary>Spawns the same effect by day and by night.</summary>
public sealed class VfxInstancer : BaseVfxInstancer
{
    public VfxInstancerByState Options { get; set; } = new();

    protected override VfxInstancerByState ChooseOptions() => Options;
}
