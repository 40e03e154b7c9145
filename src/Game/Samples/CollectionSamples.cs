namespace Fennow.Game.Samples;

/// <summary>The widgets that show what a player owns.</summary>
internal sealed class CollectionSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        new StandaloneSample("cards", CardGallery.Show),
    ];
}
