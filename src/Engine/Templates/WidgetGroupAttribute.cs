namespace Fennow.Engine.Templates;

/// <summary>
/// Marks a plain class that holds references for a view, such as the sprites and texts of one of its cards. The
/// element that bears the field's name makes it, and the elements inside bind to it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class WidgetGroupAttribute : Attribute;
