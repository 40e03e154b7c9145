namespace Fennow.ContentBuilder.Checks;

/// <summary>Something wrong in the content: the file, the place in it, and what is wrong with its remedy.</summary>
public sealed record Finding(string File, string Place, string Text)
{
    public override string ToString() => $"{File}, {Place}: {Text}";
}
