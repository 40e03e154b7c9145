/*
 * Checks a merged figure and its rig before a model is made from them. FigureLibrary.Find runs
 * both overloads of Of, logs the first fault and then gives out no model, so the order of the
 * checks decides what is told. Names are looked up in the merged figure, while places are counted
 * in the figure's own file. A passed check yields null, and the nulls are dropped at the end.
 */
using System.Numerics;
using Fennow.Engine.Assets;
using static Fennow.Engine.World.Fault;

namespace Fennow.Engine.World;

/// <summary>Finds what keeps a figure from being built or from moving.</summary>
internal static class FigureFaults
{
    /// <param name="figure">With all that it takes over.</param>
    /// <param name="own">Its own file, so that faults are told at their places there.</param>
    public static IEnumerable<Fault> Of(FigureFile figure, FigureFile own, Dictionary<string, ClipFile>? rig)
    {
        // Taken from the merged figure, so that its own parts may hang on bones that it takes
        // over.
        var bones = new Skeleton(figure, Vector3.One).Names;
        // Only parts that lie on nothing themselves can carry others, so "on" never goes deeper
        // than one step.
        string[] grounds = [.. figure.Parts.Where(static part => part.On is null).Select(static part => part.Name).OfType<string>().Distinct()];
        Fault? Bone(string place, string name) =>
            bones.Contains(name) ? null : new Fault(place, $"No bone \"{name}\" hangs on the root.", Finding.Suggest(name, bones));
        // Null passes, as a colour may be left out. Names that stand for each other, such as
        // "skin" for "glove" and "glove" for "skin", use up FindColor's count and end here as a
        // fault.
        Fault? Colour(string place, string? text) => text is null || figure.FindColor(text) is not null
            ? null
            : new Fault(place, $"\"{text}\" is no colour.", "Write \"#rrggbb\" or a name of \"colours\", with \"*1.2\" behind it for a lighter one.");

        // Every entry is worked out at once, even after a failed one, and so are the arguments of
        // Unless when all is right: hence the fallbacks for a null "on" or rig. Without a rig,
        // each entry of "clips" is a fault.
        Fault?[] faults =
        [
            Unless(bones.Count <= Skeleton.MostBones, "bones", $"There are {bones.Count} bones.", $"Use at most {Skeleton.MostBones}."),
            Unless(figure.Parts.Length > 0, "parts", "There is nothing to see.", "Add a part."),
            Unless(figure.Rig is null || rig is not null, "rig", $"There is no rig \"{figure.Rig}\".", $"Name a file of {FigureLibrary.RigFolder}."),
            Colour("accent", own.Accent),
            .. own.Colours.Select(colour => Colour($"colours.{colour.Key}", colour.Value)),
            .. own.Bones.Select(bone => Bone($"bones.{bone.Key}.parent", bone.Value.Parent)),
            .. own.Points.Select(point => Bone($"points.{point.Key}.bone", point.Value.Bone)),
            .. own.Glows.SelectMany((glow, i) => new[] { Bone($"glows[{i}].bone", glow.Bone), Colour($"glows[{i}].colour", glow.Colour) }),
            .. own.Parts.SelectMany((part, i) => new[]
            {
                Bone($"parts[{i}].bone", part.Bone) ?? (part.Mirror ? Bone($"parts[{i}].mirror", part.MirroredBone) : null),
                Colour($"parts[{i}].colour", part.Colour),
                Colour($"parts[{i}].fade", part.Fade),
                Unless(part.To != part.At, $"parts[{i}].to", "It ends where it begins.", "Move one of the two."),
                Unless(part.Shape is not (PartShape.Plate or PartShape.Lathe) || part.Outline.Length >= 2, $"parts[{i}]", "It has no outline.", "Add \"outline\": [[x, y], ...]."),
                Unless(part.Shape != PartShape.Tube || (part.Path.Length >= 2 && part.Path.Zip(part.Path.Skip(1)).All(static pair => pair.First.AsVector3() != pair.Second.AsVector3())),
                    $"parts[{i}]", "It has no path.", "Add \"path\": [[x, y, z, width], ...], each place apart from the one before."),
                Unless(part.On is null || grounds.Contains(part.On), $"parts[{i}].on", $"No part is named \"{part.On}\".", Finding.Suggest(part.On ?? "", grounds)),
                Unless(part is { Glow: >= 0 and <= 1, Gloss: >= 0 and <= 1 }, $"parts[{i}]", "Glow and gloss are fractions.", "Write a number from 0 to 1."),
            }),
            .. own.Clips.Select(clip => Unless(
                rig?.ContainsKey(clip.Value) == true, $"clips.{clip.Key}", $"Its rig has no clip \"{clip.Value}\".", Finding.Suggest(clip.Value, [.. (rig ?? []).Keys]))),
        ];
        return faults.OfType<Fault>();
    }

    public static IEnumerable<Fault> Of(Dictionary<string, ClipFile> rig) => rig.Where(static clip => !IsPlayable(clip.Value)).Select(static clip =>
        new Fault(clip.Key, "The clip cannot be played.", "Give it a length above 0, poses in order of time, and marks and calls within its length."));

    /// <summary>
    /// FigureClip.Sample relies on this: it divides by the length in loops, reads a first pose and
    /// walks forward through the times. Equal times pass, so 0, 0.5, 0.5 is in order but 0.5, 0.2
    /// is not. Marks and calls may lie exactly at 0 or at the end.
    /// </summary>
    private static bool IsPlayable(ClipFile clip) =>
        clip is { Length: > 0, Poses.Length: > 0 }
        && clip.Poses.Zip(clip.Poses.Skip(1)).All(static pair => pair.First.At <= pair.Second.At)
        && clip.Marks.Values.Concat(clip.Calls.Select(static call => call.At)).All(time => time >= 0 && time <= clip.Length);
}
