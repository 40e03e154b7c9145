namespace Fennow.Game.Samples;

/// <summary>The samples of one subject. Every class of the game that implements this is found; nothing lists them.</summary>
internal interface ISampleList
{
    IEnumerable<Sample> Samples { get; }
}
