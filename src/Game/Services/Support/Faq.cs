using System.Collections.Immutable;
using Fennow.Engine.Localisation;
using Fennow.Game.UI.Framework.Reading;

namespace Fennow.Game.Services.Support;

/// <summary>One question with its answer; their texts stand under its id in "Faq/".</summary>
public sealed record FaqEntry(string Section, string Id);

/// <summary>The questions that new players have, in the order in which they are shown.</summary>
public static class Faq
{
    public static readonly ImmutableArray<FaqEntry> Entries =
    [
        new("match", "winning"),
        new("match", "dayAndNight"),
        new("match", "mana"),
        new("match", "opponent"),
        new("rewards", "chests"),
        new("rewards", "shards"),
        new("rewards", "cards"),
        new("program", "progress"),
        new("program", "together"),
        new("program", "controls"),
    ];

    /// <summary>All of them when none fits.</summary>
    internal static IReadOnlyList<FaqEntry> Find(Func<FaqEntry, bool> fits) => Entries.Any(fits) ? [.. Entries.Where(fits)] : Entries;

    internal static string Compose(Texts texts, IEnumerable<FaqEntry> entries) => string.Join(
        '\n', entries.Select(entry => $"{ScrollingText.HeadingMark}{texts[$"Faq/{entry.Id}/question"]}\n{texts[$"Faq/{entry.Id}/answer"]}"));
}
