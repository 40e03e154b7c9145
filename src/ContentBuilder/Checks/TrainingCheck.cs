/*
 * Checks three configurations, each read from a JSON file named after its type. Check reads the
 * file and hands the result to the FaultsOf overload for that type, then turns each fault into a
 * finding by way of the word that leads to its line. Templates are looked up in the content source
 * itself, tiers and pieces in the definitions.
 */
using System.Text;
using Fennow.ContentBuilder.Definitions;
using Fennow.Engine.Assets;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Hints;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Suggestions;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Tells what the pages, hints and suggestions of the training battles name but the content lacks.</summary>
internal static class TrainingCheck
{
    public static IReadOnlyList<Finding> Run(IContentSource content, DefinitionSet definitions) =>
    [
        .. Check<TutorialModuleConfig>(content, config => FaultsOf(config, content)),
        .. Check<TutorialHintModuleConfig>(content, config => FaultsOf(config, definitions)),
        .. Check<ActionSuggestionModuleConfig>(content, config => FaultsOf(config, content)),
    ];

    /// <summary>
    /// A file that is absent counts as empty text, and whatever the reader says of it is kept. When
    /// no config comes out, faultsOf is not called and only the reader's findings are returned.
    /// </summary>
    private static List<Finding> Check<T>(IContentSource content, Func<T, IEnumerable<Fault>> faultsOf)
        where T : class
    {
        List<Finding> findings = [];
        // TutorialModuleConfig, for instance, is read from config/TutorialModuleConfig.json, so
        // renaming such a class means renaming its file as well.
        var file = $"config/{typeof(T).Name}.json";
        var text = Encoding.UTF8.GetString(content.Read(file) ?? []);
        if (new AssetReader().Read<T>(text, file, findings) is { } config)
        {
            findings.AddRange(faultsOf(config).Select(fault => new Finding(file, ContentLine.In(text, fault.Word), fault.Word, fault.Problem, fault.Remedy)));
        }

        return findings;
    }

    /// <summary>
    /// An information type whose entry has an empty list of contents counts as having none, just
    /// like a type without an entry. The pages that are named must each exist as a template.
    /// </summary>
    private static IEnumerable<Fault> FaultsOf(TutorialModuleConfig config, IContentSource content) =>
    [
        .. Enum.GetValues<InformationPopupData.InformationType>()
            .Except(config.InformationPopupDatas.Where(static data => data.Contents.Count > 0).Select(static data => data.Type))
            .Select(static type => new Fault("informationPopupDatas", $"{type} has no pages.", "Name at least one.")),
        .. Missing(config.InformationPopupDatas.SelectMany(static data => data.Contents).Select(static page => $"{page}"), content),
    ];

    private static IEnumerable<Fault> FaultsOf(TutorialHintModuleConfig config, DefinitionSet definitions)
    {
        if (config.HintDisplayTime <= 0)
        {
            yield return new Fault("hintDisplayTime", "Nobody can read a hint in that time.", "Give it some seconds.");
        }

        if (definitions.Tiers[config.TierWithHints] is null)
        {
            yield return new Fault("tierWithHints", $"There is no tier {config.TierWithHints.Name}.", Finding.Suggest(config.TierWithHints.Name, [.. definitions.Tiers.Names]));
        }

        if (definitions.Entities[config.GemId] is null)
        {
            yield return new Fault("gemId", $"There is no piece {config.GemId.Name}.", Finding.Suggest(config.GemId.Name, [.. definitions.Entities.Names]));
        }
    }

    /// <summary>
    /// Only board action steps name templates: the hand by its path, the focus effect by an id that
    /// is looked up under effects/.
    /// </summary>
    private static IEnumerable<Fault> FaultsOf(ActionSuggestionModuleConfig config, IContentSource content) =>
    [
        .. config.Suggestions.Where(static suggestion => suggestion.Steps.Count == 0)
            .Select(static suggestion => new Fault($"{suggestion.Behavior}", "It has no steps.", "Add one, or take the suggestion out.")),
        .. Missing(
            config.Suggestions.SelectMany(static suggestion => suggestion.Steps).OfType<BoardActionStep>()
                .SelectMany(static step => new[] { $"{step.TutorialHand}", $"effects/{step.FocusVfxId.Name}" }),
            content),
    ];

    /// <summary>
    /// A template named several times is reported once. The path "effects/glow" is sought as
    /// effects/glow.xml, but the fault's word is only "glow", because the configuration holds the
    /// id without its folder.
    /// </summary>
    private static IEnumerable<Fault> Missing(IEnumerable<string> templates, IContentSource content) => templates.Distinct()
        .Where(path => content.Read($"{path}.xml") is null)
        .Select(static path => new Fault(Path.GetFileName(path), $"There is no template {path}.", "Write it, or correct the name."));

    /// <param name="Word">Leads to the line.</param>
    private sealed record Fault(string Word, string Problem, string Remedy);
}
