namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Whether a spell goes on while its visual effect plays.</summary>
public enum EVfxWaitMode
{
    None = 0,
    WaitEnding = 1,
}
