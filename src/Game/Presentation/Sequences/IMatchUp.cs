namespace Fennow.Game.Presentation.Sequences;

/// <summary>What the introduction asks of the match-up screen's view.</summary>
public interface IMatchUp
{
    bool IsCoinFlipOver();
}
