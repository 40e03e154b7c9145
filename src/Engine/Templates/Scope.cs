using Fennow.Engine.Objects;

namespace Fennow.Engine.Templates;

/// <summary>
/// An element with its components. The elements inside it look here first for the field or the method that they name,
/// then further out.
/// </summary>
/// <param name="Group">What the element holds for a component further out; see <see cref="WidgetGroupAttribute"/>.</param>
internal sealed record Scope(TemplateNode Node, SceneObject Object, Scope? Outer, object? Group)
{
    public IEnumerable<object> Owners() => Group is null ? Object.Components : Object.Components.Prepend(Group);
}
