using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>Calls handlers that others add and remove while the game runs. It answers only to what it has handlers for.</summary>
public class PointerTrigger : Component
{
    /// <summary>A new array for each change, so that a handler may change them while they are called.</summary>
    private PointerTriggerEntry[] entries = [];

    public IReadOnlyList<PointerTriggerEntry> Entries => entries;

    public PointerTriggerEntry Add(PointerEventKind kind, Action<PointerEvent> handler)
    {
        var entry = new PointerTriggerEntry(kind, handler);
        entries = [.. entries, entry];
        return entry;
    }

    public void Remove(PointerTriggerEntry entry) => entries = Array.FindAll(entries, other => other != entry);

    internal bool AnswersTo(PointerEventKind kind)
    {
        foreach (var entry in entries)
        {
            if (entry.Kind == kind)
            {
                return true;
            }
        }

        return false;
    }

    internal void Call(PointerEventKind kind, PointerEvent pointer)
    {
        foreach (var entry in entries)
        {
            if (entry.Kind == kind)
            {
                entry.Handler(pointer);
            }
        }
    }
}

public sealed record PointerTriggerEntry(PointerEventKind Kind, Action<PointerEvent> Handler);
