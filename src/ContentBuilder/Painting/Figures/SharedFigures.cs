using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Figures;

/// <summary>The models for all steps of one build, which run side by side: a hero's fine mesh takes longer than its portrait.</summary>
internal sealed class SharedFigures(Func<FigureLibrary> open)
{
    private readonly Lock gate = new();
    private FigureLibrary? library;

    /// <summary>Null when it is missing or faulty.</summary>
    public FigureModel? Find(string id)
    {
        lock (gate)
        {
            return (library ??= open()).Find(id);
        }
    }
}
