/*
 * Lists samples that stand alone, each a name paired with the function that shows it. Four of them
 * share FigureGallery.Show and differ in the names they pass on, from none for "figures" to two
 * for "figures-night".
 */
using Fennow.Game.Samples.Matches;
using Fennow.Game.Samples.Spells;

namespace Fennow.Game.Samples;

/// <summary>The board to play with, and the figures that stand on it.</summary>
internal sealed class BoardSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        new StandaloneSample("board", BoardSampleView.Show),
        new StandaloneSample("spells", SpellSampleView.Show),
        new StandaloneSample("figures", static platform => FigureGallery.Show(platform)),
        new StandaloneSample("figures-board", static platform => FigureGallery.Show(platform, "boardTab")),
        new StandaloneSample("figures-hirelings", static platform => FigureGallery.Show(platform, "hirelingsTab")),
        new StandaloneSample("figures-night", static platform => FigureGallery.Show(platform, "night", "boardTab")),
    ];
}
