/*
 * Searches for orders of operations that leave the screen manager stuck or showing the wrong
 * screens. Steps are combined exhaustively for short stories, by seeded chance for long ones, and
 * from inside listeners. Begin plays steps on a new ScreenScenario, and End lets it settle, checks
 * it and disposes its screen manager, so a story cannot go on after End. All stories of a test
 * share one game and one cast.
 */
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Framework.ScreenScenario;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>Whatever is asked of the screen manager, and at whatever moment, it comes to rest: see <see cref="ScreenScenario"/>.</summary>
public sealed class ScreenOrderTests : IDisposable
{
    private static readonly Step[] comingHome = [new(Operation.Show, Home), Step.Wait(16)];

    /// <summary>With the test's screens these fall into the same frame, a load, an outro, an intro, and the rest after it.</summary>
    private static readonly int[] eachPhase = [0, 2, 5, 8, 16];

    private static readonly int[] eachFrame = [.. Enumerable.Range(0, 16)];

    private readonly TestGame game = new();
    private readonly TestScreens cast;

    public ScreenOrderTests() => cast = Cast(game);

    public void Dispose() => game.Dispose();

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_two_operations_in_every_manner_at_every_distance(bool beginsAtHome)
    {
        Manner[] manners = [Manner.Plain, Manner.Quick, Manner.Keeping, Manner.Replacing];
        // Four manners, each with and without force, make eight for each screen, before StepsOn
        // drops those that an operation does not know.
        var steps = StepsOn([Home, Quests, Prompt, Broken], [.. manners, .. manners.Select(static manner => manner | Manner.Forced)]);
        Continue(beginsAtHome ? comingHome : [], 2, steps, eachFrame);
    }

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_three_operations_in_every_phase(bool beginsAtHome) =>
        Continue(beginsAtHome ? comingHome : [], 3, StepsOn([Home, Shop, Quests, Prompt], [Manner.Plain, Manner.Forced]), eachPhase);

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void Long_stories_by_chance(bool areShowsAlone)
    {
        // Counts from 0 to 2 * 8 - 1 = 15, which covers every combination of the four flags.
        Manner[] manners = [.. Enumerable.Range(0, 2 * (int)Manner.Replacing).Select(static flags => (Manner)flags)];
        // With shows alone, End also applies its rules about the main screens and their bar, which
        // it skips once a story holds another operation.
        Step[] steps = [.. StepsOn([Home, Shop, Quests, Prompt, Animated, Broken], manners).Where(step => !areShowsAlone || step.Operation == Operation.Show)];
        for (var seed = 0; seed < 1000; seed++)
        {
            // The seed fixes both the steps and the waits of 0 to 7 frames, so a failing story can
            // be played again.
            var random = new Random(seed);
            Begin(random.GetItems(steps, 20).SelectMany(step => new[] { step, Step.Wait(random.Next(8)) })).End();
        }
    }

    [Fact]
    public void Every_operation_from_a_listener_at_every_moment_of_another()
    {
        var steps = StepsOn([Home, Quests, Prompt], [Manner.Plain, Manner.Forced, Manner.Quick, Manner.Quick | Manner.Forced]);
        Step[][] beginnings = [[], comingHome, [.. comingHome, new(Operation.Preload, Prompt), Step.Wait(16)], [.. comingHome, new(Operation.Show, Prompt), Step.Wait(16)]];
        foreach (var (beginning, first, second) in from beginning in beginnings from first in steps from second in steps select (beginning, first, second))
        {
            // Puts the second step inside the first moment told, then the second, and so on. The
            // loop ends when a story tells fewer moments than that, because the listener then
            // leaves hasCome false.
            for (var (moment, hasCome) = (1, true); hasCome; moment++)
            {
                var story = Begin(beginning);
                hasCome = false;
                // Registered after the beginning, so only moments caused from here on are counted.
                story.AtMoment(moment, () =>
                {
                    hasCome = true;
                    story.Take(second);
                });
                story.Take(first);
                story.End();
            }
        }
    }

    /// <summary>Each operation in those manners that it knows.</summary>
    private static Step[] StepsOn(EScreen[] screens, Manner[] manners) =>
    [
        .. from screen in screens
           from operation in Enum.GetValues<Operation>()
           from manner in manners
           where operation switch
           {
               // Flags are compared as numbers: Forced | Quick is 3, so reveal and hide take 0 to
               // 3 and leave out whatever contains Keeping (4) or Replacing (8). Wait falls to the
               // last arm, as waits are added by the callers.
               Operation.Show => true,
               Operation.Close => !manner.HasFlag(Manner.Replacing),
               Operation.Reveal or Operation.Hide => manner <= (Manner.Forced | Manner.Quick),
               Operation.Preload => manner == Manner.Plain,
               _ => false,
           }
           select new Step(operation, screen, manner),
    ];

    private ScreenScenario Begin(IEnumerable<Step> steps)
    {
        var story = new ScreenScenario(game, cast);
        foreach (var step in steps)
        {
            story.Take(step);
        }

        return story;
    }

    /// <summary>Tries each step after the beginning, and goes on from each that changes something, after each of the waits.</summary>
    /// <returns>Whether the beginning had come to rest, so that a longer wait would lead to the same.</returns>
    private bool Continue(Step[] beginning, int length, Step[] steps, int[] waits)
    {
        var story = Begin(beginning);
        var isAtRest = story.IsAtRest;
        foreach (var step in steps)
        {
            // A step forced in vain is not even taken, and a refused one has changed nothing, so
            // the same story can serve the next step.
            if (story.IsForcedInVain(step) || !story.Take(step))
            {
                continue;
            }

            story.End();
            foreach (var wait in length > 1 ? waits : [])
            {
                // The wait is part of the new beginning. Once that beginning is at rest, longer
                // waits would only repeat it, and the loop stops.
                if (Continue([.. beginning, step, Step.Wait(wait)], length - 1, steps, waits))
                {
                    break;
                }
            }

            // The last story was ended, so the beginning is played afresh for the next step.
            story = Begin(beginning);
        }

        // Ends the story that is still open, which also checks the beginning by itself.
        story.End();
        return isAtRest;
    }
}
