/*
 * Checks that what definitions name can be found among the platform's content. The fields collect
 * the known files, lands and cast sequences once; Check for a set then sends every part through
 * Check for a part, which chooses the test by the type of the value. Names of maps, voices and
 * marks are checked beside that, and the findings are thinned out by OnePerPlace.
 */
using Fennow.ContentBuilder.Bundles;
using Fennow.ContentBuilder.Definitions.Sheets;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Localisation;
using Fennow.Engine.Templates;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Content;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Rules;

/// <summary>The texts, sprites, sounds, effects, figures, scenes and sequences that definitions name are there.</summary>
internal sealed class AssetRules(Platform platform)
{
    private const string SequencesFile = "config/ScriptedSequenceConfig";

    /// <summary>
    /// Kept without extension, so a path in a definition must have none either: a/b.png is known as
    /// a/b. Upper and lower case count.
    /// </summary>
    private readonly HashSet<string> files = [.. platform.Assets.Paths.Select(path => Path.ChangeExtension(path, null))];

    private readonly HashSet<string> lands = [.. platform.Assets.Paths.Where(LandStep.IsLand).Select(static path => Path.GetFileNameWithoutExtension(path))];

    /// <summary>
    /// Sequences of other kinds in the same file are left out, so naming one for a cast is reported
    /// like a missing one.
    /// </summary>
    private readonly HashSet<string> castSequences =
    [
        .. platform.Assets.Get<ScriptedSequenceConfig>(SequencesFile).Sequences
            .Where(static entry => entry.Sequence is ISpellCastSequence).Select(static entry => entry.Id.Name),
    ];

    /// <summary>
    /// A map's text is found by a term made from its name, which no value in its node holds, so it
    /// needs a line of its own. A sound that several voice rows share is checked once.
    /// </summary>
    public IReadOnlyList<Finding> Check(DefinitionSet set) => DefinitionRules.OnePerPlace(
    [
        .. Part.AllOf(set).Select(Check).OfType<Finding>(),
        .. set.Maps.Select(map => MissingText($"Maps/{map.Name}", new Part(map, map.Node))).OfType<Finding>(),
        .. VoiceSheet.RowsOf(set).DistinctBy(row => row.SoundId).GroupBy(row => row.EntityDefinitionId.Name).SelectMany(voice => CheckVoice(voice.Key, [.. voice], set)),
        .. MarkRule.Check(set, platform.World.Figures),
    ]);

    /// <summary>
    /// A plain text is tested only if its property is marked as a term. Sequences and effects that
    /// are not valid ids count as left out and pass.
    /// </summary>
    public Finding? Check(Part part) => part.Value switch
    {
        string { Length: > 0 } term when part.Property?.IsDefined(typeof(TermAttribute), inherit: false) == true => MissingText(term, part),
        AssetPath path => MissingFile($"{path}", part),
        SceneId land when !lands.Contains(land.Name) =>
            part.Fault($"There is no land \"{land.Name}\".", Finding.AddOrCorrect(land.Name, lands, $"Add {LandStep.Source}/{land.Name}.json")),
        SequenceId { IsValid: true } sequence when !castSequences.Contains(sequence.Name) => part.Fault(
            $"No sequence \"{sequence.Name}\" shows a cast.", Finding.AddOrCorrect(sequence.Name, castSequences, $"Add one to {SequencesFile}.json")),
        TextureId texture => Missing(new SpriteNameAttribute(), texture.Name, part),
        VfxId { IsValid: true } effect => MissingFile($"{VfxDatabaseStep.Bundle}/{effect.Name}", part),
        VfxArguments arguments => Missing(new SpriteNameAttribute(), arguments.OverrideTexture, part),
        SoundId sound => Missing(new SoundNameAttribute(), sound.Name, part),
        _ => null,
    };

    /// <summary>
    /// If some sounds are missing, each is told; if all are, one finding says that the voice is
    /// missing. With three calls, two missing give two findings, three missing give one. The
    /// speaker must be an entity of the set with a name that ends in Definition, as the remedy cuts
    /// that off.
    /// </summary>
    private IEnumerable<Finding> CheckVoice(string speaker, SfxData[] calls, DefinitionSet set)
    {
        var node = set.Entities.Find(speaker)!.Node;
        Finding[] missing = [.. calls.Select(call => Check(new Part(call.SoundId, node))).OfType<Finding>()];
        return missing.Length < calls.Length
            ? missing
            : [new Part(speaker, node).Fault("It has no voice.", $"Add the creature {speaker[..^"Definition".Length]} to sound/effects/voices.json.")];
    }

    /// <summary>That the other languages have what English has is the business of <see cref="TextCheck"/>.</summary>
    private Finding? MissingText(string term, Part part) =>
        platform.Texts.Has(term) ? null : part.Fault($"There is no text \"{term}\".", $"Write it in {Texts.Folder} in all four languages.");

    /// <summary>
    /// The pattern with two parts does not match null, so null from FindFault means that all is
    /// well.
    /// </summary>
    private Finding? Missing(ContentReferenceAttribute kind, string name, Part part) =>
        kind.FindFault(platform, name) is var (problem, remedy) ? part.Fault(problem, remedy) : null;

    private Finding? MissingFile(string path, Part part) =>
        files.Contains(path) ? null : part.Fault($"There is no file \"{path}\".", Finding.AddOrCorrect(path, files, "Add it"));
}
