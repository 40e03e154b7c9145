using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Framework.ScreenStory;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>Whatever is asked of the screen manager, and at whatever moment, it comes to rest: see <see cref="ScreenStory"/>.</summary>
public sealed class ScreenOrderTests(Xunit.Abstractions.ITestOutputHelper output)
{
    /// <summary>With the test's screens these fall into a load, the outro of a replaced screen, an intro, and the rest after it.</summary>
    private static readonly int[] EachPhase = [1, 5, 8, 16];

    private static readonly int[] EachFrame = [.. Enumerable.Range(0, 16)];

    private int told;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_pair_of_operations_at_every_distance(bool beginsAtHome) =>
        TellAll(Beginning(beginsAtHome), 2, [.. Steps([Home, Shop, Quests, Prompt, Broken], Enum.GetValues<Manner>())], EachFrame);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_three_operations_in_every_phase(bool beginsAtHome) =>
        TellAll(Beginning(beginsAtHome), 3, [.. Steps([Home, Shop, Prompt], [Manner.Plain, Manner.Forced])], EachPhase);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Long_stories_by_chance(bool areShowsAlone)
    {
        var manners = Enumerable.Range(0, 2 * (int)Enum.GetValues<Manner>().Max()).Select(static flags => (Manner)flags);
        Step[] steps = [.. Steps([Home, Shop, Quests, Prompt, Animated, Broken], [.. manners]).Where(step => !areShowsAlone || step.Operation == Operation.Show)];
        for (var seed = 0; seed < 500; seed++)
        {
            var random = new Random(seed);
            Tell([.. random.GetItems(steps, 20).Select(step => step with { After = random.Next(8) })]);
        }
    }

    private static Step[] Beginning(bool isAtHome) => isAtHome ? [new(Operation.Show, Home, Manner.Plain), new(Operation.Wait, Home, Manner.Plain, After: 16)] : [];

    private static IEnumerable<Step> Steps(EScreen[] screens, Manner[] manners) =>
        from screen in screens
        from operation in Enum.GetValues<Operation>()
        from manner in manners
        where operation switch
        {
            Operation.Wait => false,
            Operation.Preload => manner == Manner.Plain,
            _ => true,
        }
        select new Step(operation, screen, manner);

    /// <summary>A refused operation changes nothing, so what could follow it is told as a shorter story.</summary>
    private void TellAll(Step[] beginning, int length, Step[] steps, int[] distances)
    {
        Continue(beginning, length, [0]);
        output.WriteLine($"TOLD {told}");

        void Continue(Step[] story, int left, int[] waits)
        {
            foreach (var next in waits.SelectMany(wait => steps.Select(step => step with { After = wait })))
            {
                told++;
                if (Tell([.. story, next]) && left > 1)
                {
                    Continue([.. story, next], left - 1, distances);
                }
            }
        }
    }
}
