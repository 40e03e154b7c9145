using System.Collections;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Hud;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Brings a caster and its targets into view. The effect of the opponent's card begins when the player has read it.</summary>
public class FocusOnSpellCastSequence : BaseSpellCastSequence
{
    protected virtual IReadOnlyList<int> TilesToShow => Tiles;

    protected override IEnumerator ExecuteWithOptional()
    {
        if (PositionOf(CasterId) is { } caster)
        {
            yield return CameraModule.Show([caster, .. TilesToShow.Select(GamePlayEngine.Module<IGridModule>().IndexToWorld)]);
        }

        yield return ExecuteNonOptional();
    }

    protected override IEnumerator ExecuteNonOptional()
    {
        while (IHud.Current is { HasUnreadCard: true })
        {
            yield return null;
        }
    }
}

/// <summary>For a spell whose place is a secret: the opponent's camera looks at the caster alone.</summary>
public sealed class FocusOnTrapSpellCastSequence : FocusOnSpellCastSequence
{
    protected override IReadOnlyList<int> TilesToShow => IsLocalPlayerCasting ? Tiles : [];
}
