namespace Fennow.ContentBuilder.Sounds.Recipes;

/// <summary>Takes: how many slightly different recordings of a note alternate. Note: what "x" plays (drums).</summary>
internal sealed record Instrument(string Feel, List<Layer> Layers, string Range = "c1 c8", string Note = "", int Takes = 1);

/// <summary>The file instruments.json.</summary>
internal sealed record InstrumentFile(Dictionary<string, Instrument> Instruments, string About = "");
