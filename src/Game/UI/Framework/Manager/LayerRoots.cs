using System.Collections.Immutable;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>
/// The five objects under which the views stand, one for each layer, kept across scenes. Where a view stands decides
/// what it covers: its canvas is ordered by the layer's number and its place in the layer.
/// </summary>
internal sealed class LayerRoots
{
    private const int LAYER_SORTING_OFFSET = 1000;

    private static readonly ImmutableArray<EViewLayer> layers = [.. Enum.GetValues<EViewLayer>()];

    private readonly SceneObject canvas;
    private readonly SceneObject[] roots;

    public LayerRoots(Platform platform)
    {
        canvas = platform.Scenes.Lasting.Create("Canvas", isInterface: true);
        ((RectTransform)canvas.Transform).Size = platform.Screen.Size;
        roots = [.. layers.Select(layer => CreateRoot(platform, canvas, layer))];
    }

    /// <summary>Builds a view with its controller at the end of the layer, invisible.</summary>
    public ScreenView Place(Template template, EViewLayer layer, string controller)
    {
        var root = roots[(int)layer];
        var built = template.Build(root.Platform);
        var view = built.Get<ScreenView>() ?? throw new InvalidOperationException($"{template} has no screen view.");
        if (built.Get<Canvas>() is { } canvas)
        {
            canvas.IsEnabled = false;
        }

        var type = root.Platform.ComponentTypes.Find(controller)
            ?? throw new InvalidOperationException($"{template} has an unknown controller, {controller}.");
        built.Add((ScreenController)Activator.CreateInstance(type)!);
        built.SetParent(root, keepsWorldPlacement: false);
        return view;
    }

    public void Destroy() => canvas.Destroy();

    public EViewLayer? LayerOf(EScreen type)
    {
        foreach (var layer in layers)
        {
            foreach (var view in roots[(int)layer].Children)
            {
                if (view is { Exists: true, IsActiveSelf: true } && view.Get<ScreenView>()?.ScreenType == type)
                {
                    return layer;
                }
            }
        }

        return null;
    }

    public bool HasScreen(EViewLayer layer, bool activeOnly) =>
        roots[(int)layer].Children.Any(view => view.Exists && (!activeOnly || view.IsActiveSelf));

    /// <summary>The screens that are there now, in a list of their own.</summary>
    public List<EScreen> ActiveScreens(EViewLayer layer) =>
        [.. roots[(int)layer].Children.Where(static view => view is { Exists: true, IsActiveSelf: true })
            .Select(static view => view.Get<ScreenView>()).OfType<ScreenView>().Select(static view => view.ScreenType)];

    /// <summary>Brings everything that a view draws into its layer, when it begins to show.</summary>
    public static void ApplyOrder(ScreenView view)
    {
        var root = view.Object.Parent!;
        if (!Enum.TryParse<EViewLayer>(root.Name, ignoreCase: true, out var layer))
        {
            view.Platform.Log.Error("Something went wrong when parsing EViewLayer");
            return;
        }

        if (view.Get<Canvas>() is not { } own)
        {
            view.Platform.Log.Error("View without canvas!");
            return;
        }

        // Kept from the first time: later the canvas has an order of its layer already.
        if (view.Get<CanvasSortOffset>() is null)
        {
            view.Object.Add(new CanvasSortOffset { Offset = own.Order });
        }

        List<Canvas> canvases = [];
        view.Object.GetAll(canvases, includeInactive: true);
        foreach (var canvas in canvases)
        {
            canvas.IsOrderedAlone = true;
            if (canvas.Order < LAYER_SORTING_OFFSET)
            {
                canvas.Order = ((int)layer * LAYER_SORTING_OFFSET) + (canvas.Order == 0 ? root.Children.Count : canvas.Order);
            }
        }

        List<IOrderedDrawing> drawings = [];
        view.Object.GetAll(drawings, includeInactive: true);
        foreach (var drawing in drawings)
        {
            if (drawing.Order < LAYER_SORTING_OFFSET)
            {
                drawing.Order += (int)layer * LAYER_SORTING_OFFSET;
            }
        }
    }

    /// <summary>What stands later in its layer covers what stands before it.</summary>
    public void UpdateCanvasSortingOrders()
    {
        foreach (var layer in layers)
        {
            var views = roots[(int)layer].Children;
            for (var i = 0; i < views.Count; i++)
            {
                if (views[i].Get<Canvas>() is { } canvas && views[i].Get<CanvasSortOffset>() is { } sort)
                {
                    canvas.Order = ((int)layer * LAYER_SORTING_OFFSET) + i + sort.Offset;
                }
            }
        }
    }

    private static SceneObject CreateRoot(Platform platform, SceneObject canvas, EViewLayer layer)
    {
        var root = new SceneObject(platform, layer.ToString(), isInterface: true);
        root.SetParent(canvas, keepsWorldPlacement: false);
        ((RectTransform)root.Transform).Stretch();
        return root;
    }
}
