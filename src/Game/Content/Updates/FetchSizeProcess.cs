namespace Fennow.Game.Content.Updates;

/// <summary>Goes on until its updater has set the size.</summary>
public sealed class FetchSizeProcess : IFetchSizeProcess
{
    public const long Unknown = -1;

    private bool completed;

    public long Size { get; private set; } = Unknown;

    public object? Current => null;

    public void SetSize(long size)
    {
        Size = size;
        completed = true;
    }

    public bool MoveNext() => !completed;

    public void Reset()
    {
    }
}
