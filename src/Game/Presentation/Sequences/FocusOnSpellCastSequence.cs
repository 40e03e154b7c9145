using System.Collections;
using System.Numerics;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Presentation.Hud;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>Scrolls to the middle between a caster and its targets. The effect of the opponent's card begins when the player has read it.</summary>
public class FocusOnSpellCastSequence : BaseSpellCastSequence
{
    protected virtual IReadOnlyList<int> TilesToShow => Tiles;

    protected override IEnumerator ExecuteWithOptional()
    {
        if (PositionOf(CasterId) is { } caster)
        {
            Vector3[] points = [caster, .. TilesToShow.Select(GamePlayEngine.Module<IGridModule>().IndexToWorld)];
            yield return CameraModule.ScrollTo((points.Aggregate(Vector3.Min) + points.Aggregate(Vector3.Max)) / 2);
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
