using System.Diagnostics;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Samples.Spells;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Bench;

/// <summary>
/// Plays every card, ability, attack, status and trap, nightfall and daybreak, tells the slowest, and draws each by day and by night.
/// Words after the subject choose by name or kind: <c>./bench looks Fire Status</c>. With the word "film" before them,
/// every second frame of each is drawn: <c>./bench looks film FireBall</c>. The word "cards" stands for what the HUD covers meanwhile.
/// </summary>
internal sealed class LooksBench : DrawnBench
{
    private const int Width = 540, Height = 960, CutWidth = 360, CutHeight = 270, ActsOnSheet = 6;

    /// <summary>Seconds between the parts of one hit.</summary>
    private const double MostApart = 0.04;

    /// <summary>Seconds that a film goes on after its act.</summary>
    private const double SecondsAfter = 0.5;

    /// <summary>Wind-up, impact and twice the aftermath, in seconds from the impact.</summary>
    private static readonly double[] moments = [-0.13, 0.08, 0.28, 0.7];

    private readonly SpellStage stage;
    private readonly Dictionary<Act, double> longestFrames = [];
    private readonly Dictionary<Act, double> hits = [];

    private LooksBench()
    {
        Platform.Screen.Resize(Width, Height);
        stage = new SpellStage(Platform, LocalMatch.OnShippedContent(LocalMatch.First));
        Await(stage.Initialize());
    }

    public static void Run(string[] words)
    {
        var isFilm = words is ["film", ..];
        words = isFilm ? words[1..] : words;
        using var bench = new LooksBench();
        ActTiming[] timings = [.. bench.stage.Acts.Where(act => words.Length == 0 || words.Any($"{act.Name} {act.Kind}".Contains)).Select(bench.Time)];
        if (timings.Length > 0)
        {
            bench.Print(timings);
            if (isFilm)
            {
                bench.Film(timings);
            }
            else
            {
                bench.Draw(timings);
            }
        }

        if (words is [] or ["cards"])
        {
            CardWatch.Print();
        }

        Console.WriteLine($"{timings.Length} were played; their contact sheets are in {ContactSheets.Folder}.");
    }

    private ActTiming Time(Act act)
    {
        Await(stage.Prepare(act));

        // As in a match, the figures have been drawn before they act.
        Renderer.Compose();
        var hit = new HitWatch(Platform);
        var timing = ActTiming.Of(stage, act, FrameTime, () =>
        {
            var start = Stopwatch.GetTimestamp();
            Frame();
            longestFrames[act] = Math.Max(longestFrames.GetValueOrDefault(act), Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            hit.Look();
        });
        if (act.Kind == EActKind.Attack && hit.Distance is { } distance)
        {
            hits[act] = distance;
        }

        return timing;
    }

    private void Print(ActTiming[] timings)
    {
        Console.WriteLine("From the command to the next input, without walking, pushes and deaths:");
        foreach (var alike in timings.Where(static timing => timing.Limit is not null).GroupBy(static timing => timing.Limit).OrderBy(static alike => alike.Key))
        {
            var slowest = alike.OrderByDescending(static timing => timing.Held)
                .TakeWhile(static (timing, place) => place < 3 || timing.IsTooSlow).Select(static timing => $"{timing.Act.Name} {timing.Held:0.00} s");
            Console.WriteLine($"  limit {alike.Key} s: {alike.Count(static timing => timing.IsTooSlow)} of {alike.Count()} beyond it; {string.Join(", ", slowest)}");
        }

        var apart = hits.OrderByDescending(static hit => hit.Value).ToList();
        Console.WriteLine($"Between the flash of a hit, its arc and its sound, limit {MostApart} s: {apart.Count(static hit => hit.Value > MostApart)} of {apart.Count} beyond it");
        Console.WriteLine($"  {string.Join(", ", apart.TakeWhile(static (hit, place) => place < 3 || hit.Value > MostApart).Select(static hit => $"{hit.Key.Name} {hit.Value:0.000} s"))}");

        var frames = longestFrames.OrderByDescending(static frame => frame.Value).ToList();
        Console.WriteLine("The longest frame of each without drawing, first uses included:");
        var longest = frames.Take(5).Select(static frame => $"{frame.Key.Name} {frame.Value:0.0} ms");
        Console.WriteLine($"  median {frames[frames.Count / 2].Value:0.0} ms; {string.Join(", ", longest)}");
    }

    /// <summary>The frames follow each other in rows of a sheet for each act; nightfall and daybreak have ten in a second.</summary>
    private void Film(ActTiming[] timings)
    {
        const int Columns = 6;
        foreach (var (isNight, timing) in timings.SelectMany(static timing => new[] { (false, timing), (true, timing) }))
        {
            var isTurn = timing.Act.Id is Act.Nightfall or Act.Daybreak;
            if (isTurn && isNight)
            {
                continue;
            }

            stage.IsNight = isNight;
            Platform.Screen.Resize(isTurn ? Width : 2 * Width, isTurn ? Height : 2 * Height);
            Await(stage.Prepare(timing.Act));
            var playing = Platform.Tasks.Start(stage.Play(timing.Act));
            var step = isTurn ? 6 : 2;
            var frames = (int)Math.Ceiling((timing.Whole + SecondsAfter) / (step * FrameTime));
            using var sheet = new ContactSheets(
                Renderer,
                $"film-{timing.Act.Name}-{(isNight ? "night" : "day")}",
                isTurn ? new Rectangle(0, Height / 6, Width, Height / 2) : Cut(480, 320),
                Columns,
                (frames + Columns - 1) / Columns);
            for (var frame = 0; frame < frames * step || !playing.IsOver; frame++)
            {
                Frame();
                if (frame % step == step - 1 && frame < frames * step)
                {
                    sheet.AddFrame();
                }
                else
                {
                    // A new light's image of the land is drawn over many frames.
                    Renderer.Compose();
                }
            }
        }
    }

    private void Draw(ActTiming[] timings)
    {
        var cut = Cut(CutWidth, CutHeight);
        var screen = Platform.Assets.Get<Template>("board/sample/SheetLabel").Instantiate(Platform);
        var label = screen.GetInChildren<Text>()!;
        ((RectTransform)label.Transform).AnchoredPosition = new Vector2(cut.X + 6, -cut.Y) * 1080 / Width;
        foreach (var isNight in new[] { false, true })
        {
            stage.IsNight = isNight;
            using var sheets = new ContactSheets(Renderer, isNight ? "looks-night" : "looks-day", cut, moments.Length, ActsOnSheet);
            foreach (var timing in timings)
            {
                label.Value = timing.Act.Name;

                // The figures of the night have clips of their own.
                Draw(isNight ? Time(timing.Act) : timing, sheets);
            }
        }
    }

    private void Draw(ActTiming timing, ContactSheets sheets)
    {
        Await(stage.Prepare(timing.Act));
        DrawMoments(stage.Play(timing.Act), moments.Select(moment => timing.Impact + moment), sheets);
    }

    /// <summary>The tiles around which the acts play.</summary>
    private Rectangle Cut(int width, int height)
    {
        var middle = Platform.World.MainCamera!.WorldToScreen(GamePlayEngine.Module<IGridModule>().IndexToWorld(stage.Middle));
        var (x, y) = ((int)middle.X - (width * 3 / 5), (int)Platform.Screen.Size.Y - (int)middle.Y - (height * 3 / 5));
        return new Rectangle(Math.Clamp(x, 0, (int)Platform.Screen.Size.X - width), y, width, height);
    }
}
