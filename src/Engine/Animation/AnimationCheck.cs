/*
 * Finds faults in the state machines under one folder without playing them. Run lets the reader
 * add to the list it returns, then passes each machine and its layers to Faults. Names are
 * compared within one layer only, because a running layer looks up states in its own machine
 * alone.
 */
using Fennow.Engine.Assets;

namespace Fennow.Engine.Animation;

/// <summary>Reads every state machine of the content and tells what would not play as its author meant.</summary>
public static class AnimationCheck
{
    public const string Folder = "animations/";

    public static IReadOnlyList<Finding> Run(Platform platform)
    {
        List<Finding> findings = [];
        foreach (var file in platform.Assets.Paths.Where(static path => path.StartsWith(Folder, StringComparison.Ordinal)))
        {
            var text = platform.Assets.ReadText(file) ?? "";
            if (platform.AssetReader.Read<StateMachine>(text, file, findings) is { } machine)
            {
                // Layers inside a layer are not visited; the animator does not run them either.
                findings.AddRange(machine.Layers.Prepend(machine).SelectMany(Faults)
                    .Select(fault => new Finding(file, ContentLine.In(text, $"\"{fault.Name}\""), fault.Name, fault.Problem, fault.Remedy)));
            }
        }

        return findings;
    }

    private static IEnumerable<(string Name, string Problem, string Remedy)> Faults(StateMachine machine)
    {
        var names = machine.States.ConvertAll(static state => state.Name);
        if (names.Count == 0)
        {
            yield return ("states", "A layer has no state.", "Give it one to begin with.");
        }

        var mentioned = machine.States.Select(static state => state.Next)
            .Concat(machine.Transitions.SelectMany(static transition => new[] { transition.From, transition.To }))
            .Append(machine.Fallback);
        // OfType drops the nulls of absent names, and Except reports a name once however often the
        // layer mentions it.
        foreach (var unknown in mentioned.OfType<string>().Except(names))
        {
            yield return (unknown, "There is no such state.", Finding.Suggest(unknown, names));
        }

        foreach (var state in machine.States)
        {
            // Find gives the first of equal names, so each later one differs from it.
            if (machine.Find(state.Name) != state)
            {
                yield return (state.Name, "Two states have this name.", "Rename one of them.");
            }

            // A tween without a length ends with its state, so only its delay counts; the margin
            // absorbs rounding.
            if (state.Calls.Any(call => call.At > state.Length) || state.Tweens.Any(tween => tween.Delay + (tween.Length ?? 0) > state.Length + 0.001f))
            {
                yield return (state.Name, "A call or a tween lies beyond the state's end.", "Make the state's length greater.");
            }

            if (state.Tweens.Any(HasEmptyList))
            {
                yield return (state.Name, "A tween has a property without a value.", "Give it one, or take the property out.");
            }
        }
    }

    /// <summary>
    /// Null leaves a property out, but Tween's Between and Step would index outside an empty array.
    /// </summary>
    private static bool HasEmptyList(Tween tween) =>
        new Array?[] { tween.X, tween.Y, tween.Z, tween.Scale, tween.Stretch, tween.Rotation, tween.Color, tween.Alpha, tween.Fill, tween.Active, tween.Sprite }
            .Any(static values => values is { Length: 0 });
}
