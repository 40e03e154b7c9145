using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Engine.UI;

/// <summary>Shows one of several texts and opens a list of all to choose another.</summary>
public sealed class DropDown : Control, IPointerClick, ISubmitted, IKeyHandler
{
    /// <summary>The open list lies before every screen.</summary>
    private const int ListOrder = 30_000;

    /// <summary>Of more rows it shows these; the half one tells that it scrolls.</summary>
    private const float MostRowsShown = 6.5f;

    private readonly List<Button> rows = [];
    private IReadOnlyList<string> options = [];
    private SceneObject? veil;
    private ScrollView? scroll;
    private int value;
    private float lift;

    public event Action<int>? Changed;

    /// <summary>The first one is chosen when there are others than before.</summary>
    public IReadOnlyList<string> Options
    {
        get => options;
        set
        {
            options = [.. value];
            Set(0, tells: false);
        }
    }

    public int Value
    {
        get => value;
        set => Set(value);
    }

    /// <summary>Shown while it is open. The rows are the content of the scroll view in it.</summary>
    public RectTransform? List { get; set; }

    /// <summary>A button with a text in it.</summary>
    public Template? RowTemplate { get; set; }

    public bool IsOpen => List?.Object.IsActiveSelf == true;

    /// <param name="tells">Whether to raise the event, which a screen that only shows a value does not want.</param>
    public void Set(int newValue, bool tells = true)
    {
        newValue = Math.Clamp(newValue, 0, Math.Max(0, options.Count - 1));
        var hasChanged = newValue != value;
        value = newValue;
        ShowValue();
        if (hasChanged && tells)
        {
            Changed?.Invoke(value);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable())
        {
            Open(!IsOpen);
        }
    }

    public void OnSubmitted() => Platform.Interface.Pointer.Click(Object);

    public override void OnDeselected()
    {
        // A press on one of its rows takes the focus too, and must find the row still there.
        if (Platform.Interface.Focus.IsVisible)
        {
            Open(false);
        }
    }

    public bool TakeKey(KeyPressed key)
    {
        // While it is closed the arrows move the focus on, as everywhere.
        if (key.Key is Key.Up or Key.Down && IsOpen)
        {
            Set(value + (key.Key == Key.Down ? 1 : -1));
            return true;
        }

        if (key.Key != Key.Escape || !IsOpen)
        {
            return false;
        }

        Open(false);
        return true;
    }

    public void Open(bool isOpen)
    {
        if (List is not { } list || isOpen == IsOpen)
        {
            return;
        }

        list.Object.SetActive(isOpen);
        if (isOpen)
        {
            Cover();
            scroll ??= list.Object.GetInChildren<ScrollView>();
            var content = scroll?.Content ?? throw new InvalidOperationException($"The list of the drop-down \"{Object.Name}\" has no scroll view for its rows.");
            FillRows(content.Object);
            FitRows(list, scroll.Area, content);
            KeepOnScreen(list);
            ShowValue();
        }
        else
        {
            list.AnchoredPosition -= new Vector2(0, lift);
            veil?.Destroy();
            veil = null;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowValue();
    }

    protected override void OnDisabled()
    {
        Open(false);
        base.OnDisabled();
    }

    /// <summary>A press beside the list closes it and reaches nothing else.</summary>
    private void Cover()
    {
        // As a part of the drop-down, and not of the screen, it leaves the keyboard with the drop-down.
        veil = new SceneObject(Platform, "veil", isInterface: true);
        ((RectTransform)veil.Transform).Size = Rect.Everything.Size;
        veil.Add<Image>().Color = Color.Clear;
        Raise(veil, ListOrder - 1);
        var trigger = veil.Add<PointerTrigger>();
        trigger.Add(PointerEventKind.Click, _ => Open(false));
        foreach (var kept in (PointerEventKind[])[PointerEventKind.Enter, PointerEventKind.Down, PointerEventKind.Drag, PointerEventKind.Wheel])
        {
            trigger.Add(kept, static _ => { });
        }

        veil.SetParent(Object, keepsWorldPlacement: false);
        Raise(List!.Object, ListOrder);
    }

    private void FitRows(RectTransform list, RectTransform view, RectTransform content)
    {
        Platform.Interface.Layout.Run();
        var shown = content.Size.Y * Math.Min(1, MostRowsShown / options.Count);
        list.SizeDelta += new Vector2(0, shown - view.Size.Y);
    }

    private void KeepOnScreen(RectTransform list)
    {
        var bounds = list.Bounds;
        lift = bounds is { Y: < 0, Height: > 0 } ? -bounds.Y * list.Size.Y / bounds.Height : 0;
        list.AnchoredPosition += new Vector2(0, lift);
    }

    private static void Raise(SceneObject raised, int order)
    {
        var canvas = raised.Get<Canvas>() ?? raised.Add<Canvas>();
        (canvas.IsOrderedAlone, canvas.Order) = (true, order);
    }

    private void FillRows(SceneObject list)
    {
        var template = RowTemplate ?? throw new InvalidOperationException($"The drop-down \"{Object.Name}\" has no template for its rows.");
        while (rows.Count < options.Count)
        {
            var row = template.Instantiate<Button>(Platform, list);
            var index = rows.Count;
            row.Click += () =>
            {
                Open(false);
                Set(index);
            };
            rows.Add(row);
        }

        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.SetActive(i < options.Count);
            if (i < options.Count && rows[i].Object.GetInChildren<Text>() is { } text)
            {
                text.Value = options[i];
            }
        }
    }

    private void ShowValue()
    {
        if (Label is not null)
        {
            Label.Value = options.Count > 0 ? options[value] : "";
        }

        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].IsChosen = i == value;
        }

        if (IsOpen)
        {
            scroll?.NormalizedPosition = new Vector2(0, 1 - (value / Math.Max(1, options.Count - 1f)));
        }
    }
}
