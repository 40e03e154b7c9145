using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Samples.Matches;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Bench;

/// <summary>
/// Draws the end of a match for every hero, once as the winner and once as the loser, by the last blow and through the portal, by day and
/// by night, wide and upright. Each row of a sheet is one ending, with its moments. Words choose: <c>./bench endings kill night upright</c>.
/// </summary>
internal sealed class EndingsBench : DrawnBench
{
    /// <summary>Seconds after the order for the last step or blow.</summary>
    private static readonly double[] killMoments = [0.9, 1.5, 2.5, 3.5], rushMoments = [1.6, 2.4, 3.2, 4];

    private readonly LocalMatch match;

    private EndingsBench()
    {
        match = LocalMatch.OnShippedContent(LocalMatch.First);
        Await(match.Initialize());
    }

    public static void Run(string[] words)
    {
        using var bench = new EndingsBench();
        foreach (var ending in Choose("kill", "portal"))
        {
            foreach (var hour in Choose("day", "night"))
            {
                foreach (var shape in Choose("wide", "upright"))
                {
                    bench.Draw($"endings-{ending}-{hour}-{shape}", ending == "portal", hour == "night", shape == "wide");
                }
            }
        }

        Console.WriteLine($"The contact sheets are in {ContactSheets.Folder}.");

        string[] Choose(string first, string second) => words.Contains(first) == words.Contains(second) ? [first, second] : words.Contains(first) ? [first] : [second];
    }

    private void Draw(string name, bool isRush, bool isNight, bool isWide)
    {
        var frame = isWide ? new Rectangle(0, 0, 800, 450) : new Rectangle(0, 0, 360, 640);
        Platform.Screen.Resize(frame.Width, frame.Height);
        var (stage, heroes, moments) = (new EndingStage(match, isRush), EndingStage.Heroes, isRush ? rushMoments : killMoments);
        var map = GameEngine.Module<IDatabasesModule>().Maps.Keys.First();
        using var sheets = new ContactSheets(Renderer, name, frame, moments.Length, rows: isWide ? 4 : 2);
        for (var round = 0; round < 2 * heroes.Count; round++)
        {
            Await(stage.Prepare(map, isNight ? LocalRoom.DayLength / 2 : 0, heroes[round / 2], heroes[((round / 2) + 1) % heroes.Count], isWon: round % 2 == 0));
            Renderer.Compose();
            DrawMoments(stage.Play(), moments, sheets);
        }
    }
}
