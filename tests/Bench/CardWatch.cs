using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Tests.Match.Ai;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Display;
using Fennow.Game.UI.Match.Hud;

namespace Fennow.Bench;

/// <summary>Tells whom the HUD covers while a card of the opponent is shown, in a match between two bots. Close-ups do not count.</summary>
internal sealed class CardWatch
{
    private const int Seed = 1;

    /// <summary>Of a unit or a life bar, at most.</summary>
    private const float HiddenPart = 0.1f;

    /// <summary>In tiles.</summary>
    private static readonly Vector2 figureSize = new(0.6f, 1.1f);

    private readonly HashSet<string> covered = [];
    private int cards;
    private bool isShown;

    public static void Print()
    {
        Console.WriteLine($"What the HUD covers by more than {HiddenPart:P0} while a card of the opponent is shown:");
        foreach (var (width, height) in FrameBench.Sizes)
        {
            using var league = new BotLeague();
            var watch = new CardWatch();
            league.Game.Platform.Screen.Resize(width, height);
            league.FrameRun += isPlaying =>
            {
                if (isPlaying && IHud.Current is HudScreenView hud)
                {
                    watch.Look(league.Game.Platform, hud);
                }
            };
            league.Play(Seed);
            Console.WriteLine($"  {width} x {height}, {watch.cards} cards: {string.Join(", ", watch.covered.Order().DefaultIfEmpty("nothing"))}");
        }
    }

    private static float PartOf(Rect area, Rect hidden) => hidden.Intersect(area) is { Width: > 0, Height: > 0 } part ? part.Width * part.Height / (area.Width * area.Height) : 0;

    /// <summary>Of the part of the HUD to which it belongs.</summary>
    private static string NameOf(SceneObject piece)
    {
        while (piece.Parent is { Parent: not null } parent && parent.Get<SafeAreaEx>() is null)
        {
            piece = parent;
        }

        return piece.Get<TutorialUiAnchorEntry>()?.AnchorTag.ToString() ?? piece.Name;
    }

    private void Look(Platform platform, HudScreenView hud)
    {
        var wasShown = isShown;
        isShown = hud.OpponentCard.Animator.State is { Name: not "Hidden" };
        cards += isShown && !wasShown ? 1 : 0;
        if (!isShown || platform.Scenes.FindAll<CameraDirector>().Exists(static director => director.IsBlending || director.Live != director.Resting))
        {
            return;
        }

        var camera = platform.World.MainCamera!;
        var units = platform.World.Renderers.OfType<Figure>().Where(static figure => figure is { Stance: Stance.Unit, Base: not "" }).Select(figure =>
        {
            var feet = camera.WorldToScreen(figure.Transform.Position).AsVector2();
            var tile = Vector2.Distance(feet, camera.WorldToScreen(figure.Transform.Position + Vector3.UnitX).AsVector2());
            return (Name: figure.Model, Area: new Rect(feet - new Vector2(figureSize.X * tile / 2, 0), figureSize * tile));
        });
        var bars = platform.Scenes.FindAll<LifeBar>().Select(static bar => (Name: "a life bar", Area: bar.Health.Area.Bounds));
        var things = units.Concat(bars).Where(thing => thing.Area.Overlaps(new Rect(Vector2.Zero, platform.Screen.Size))).ToList();
        var isBehind = true;
        foreach (var item in platform.Interface.Drawing.Items)
        {
            // What is drawn before the life bars lies behind them.
            var isOnBoard = item.Source.Object.GetInParents<TileScale>() is not null;
            isBehind &= !isOnBoard;
            if (!isBehind && !isOnBoard && item is { Alpha: > 0.1f, Source: Graphic { Color.A: > 0.1f } graphic })
            {
                covered.UnionWith(things.Where(thing => PartOf(thing.Area, graphic.Area.Bounds.Intersect(item.Clip)) > HiddenPart).Select(thing => $"{thing.Name} by {NameOf(graphic.Object)}"));
            }
        }
    }
}
