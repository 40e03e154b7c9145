using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Assets;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;

namespace Fennow.Engine.Templates;

/// <summary>What an element of a template stands for.</summary>
/// <param name="IsInterface">Whether it lies in a rectangle of the interface; otherwise it stands in the world.</param>
/// <param name="Fill">Adds the components to the new object.</param>
internal sealed record TemplateElement(string Name, bool IsInterface, Action<SceneObject> Fill);

/// <summary>The elements that templates are made of. Each subject adds its own here; what only one screen needs is a class instead.</summary>
internal static class TemplateElements
{
    /// <summary>The root of a scene: what stands in it becomes the scene's root objects.</summary>
    public const string Scene = "Scene";

    /// <summary>A further component of the element around it.</summary>
    public const string Component = "Component";

    /// <summary>A template inside a template, for a field that takes one.</summary>
    public const string Template = "Template";

    /// <summary>Another file's content.</summary>
    public const string Use = "Use";

    /// <summary>Where the elements inside a <see cref="Use"/> go.</summary>
    public const string Slot = "Slot";

    private static readonly IReadOnlyDictionary<string, TemplateElement> all = new TemplateElement[]
    {
        World(Scene),
        World("Object"),
        World("Camera", static created => created.Add<Camera>()),
        World("CameraDirector", static created => created.Add<CameraDirector>()),
        World("VirtualCamera", static created => created.Add<VirtualCamera>()),
        World("Light", static created => created.Add<Light>()),
        World("Scenery", static created => created.Add<Scenery>()),
        World("Figure", static created =>
        {
            created.Add<Animator>();
            created.Add<Figure>();
        }),
        World("FigurePoint", static created => created.Add<FigurePoint>()),
        World("Mesh", static created => created.Add<MeshRenderer>()),
        World("Decal", static created => created.Add<MeshRenderer>().Mesh = Mesh.Square(Vector3.UnitX, Vector3.UnitZ)),
        World("Sprite", static created => created.Add<MeshRenderer>().Mesh = Mesh.Square(Vector3.UnitX, Vector3.UnitY)),
        World("Particles", static created => created.Add<ParticleEmitter>()),
        World("Trail", static created => created.Add<Trail>()),
        World("Beam", static created => created.Add<Beam>()),
        World("BoxCollider", static created => created.Add<BoxCollider>()),
        Interface("Area"),
        Interface("Screen", static created => created.Add<Canvas>()),
        Interface("Canvas", static created => created.Add<Canvas>()),
        Interface("Image", static created => created.Add<Image>()),
        Interface("Panel", static created => created.Add<Image>()),
        Interface("Texture", static created => created.Add<TextureImage>()),
        Interface("Text", static created => created.Add<Text>()),
        Interface("Button", static created =>
        {
            created.Add<Image>();
            created.Add<Button>();
        }),
        Interface("Toggle", static created => created.Add<Toggle>()),
        Interface("Slider", static created => created.Add<Slider>()),
        Interface("Bar", static created => created.Add<Bar>()),
        Interface("ScrollBar", static created => created.Add<ScrollBar>()),
        Interface("Scroll", static created =>
        {
            created.Add<Image>().Color = Color.Clear;
            created.Add<RectMask>();
            created.Add<ScrollView>();
        }),
        Interface("List", static created => created.Add<LoopList>()),
        Interface("Input", static created =>
        {
            created.Add<Image>();
            created.Add<InputField>();
        }),
        Interface("DropDown", static created =>
        {
            created.Add<Image>();
            created.Add<DropDown>();
        }),
        Interface("Row", static created => created.Add<Row>()),
        Interface("Column", static created => created.Add<Column>()),
        Interface("Grid", static created => created.Add<Grid>()),
    }.ToDictionary(static element => element.Name);

    public static TemplateElement? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>What stands in for an unknown element.</summary>
    public static TemplateElement Plain(bool isInterface) => all[isInterface ? "Area" : "Object"];

    public static string Suggest(string name) => Finding.Suggest(name, [.. all.Keys, Component, Template, Use, Slot]);

    private static TemplateElement Interface(string name, Action<SceneObject>? fill = null) => new(name, true, fill ?? Nothing);

    private static TemplateElement World(string name, Action<SceneObject>? fill = null) => new(name, false, fill ?? Nothing);

    private static void Nothing(SceneObject created)
    {
    }
}
