/*
 * Finds the type that a piece of JSON should have from the type of the value around it, for
 * JsonOutline. At an object KindOf is asked first, and its answer, if any, replaces the declared
 * type before TypeOf looks up the fields in it. Null stands for "no type known".
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Fennow.Engine.Assets.Json;

internal static class JsonTypeInfoExtensions
{
    /// <summary>
    /// A dictionary gives its element type whatever the field is called; otherwise names match
    /// without regard to case.
    /// </summary>
    public static JsonTypeInfo? TypeOf(this JsonTypeInfo type, string field) =>
        type.Kind == JsonTypeInfoKind.Dictionary
            ? type.TypeOfElements()
            : type.Properties.FirstOrDefault(property => property.Name.Equals(field, StringComparison.OrdinalIgnoreCase)) is { } found
                ? type.Options.GetTypeInfo(found.PropertyType)
                : null;

    public static JsonTypeInfo? TypeOfElements(this JsonTypeInfo type) =>
        type.ElementType is { } element ? type.Options.GetTypeInfo(element) : null;

    /// <summary>The type that the object's "kind" names, when there are several.</summary>
    public static JsonTypeInfo? KindOf(this JsonTypeInfo type, Utf8JsonReader reader)
    {
        if (type.PolymorphismOptions is not { } kinds)
        {
            return null;
        }

        // The reader is a struct passed by value, so looking ahead here leaves the caller's at the
        // object's start. Fields stand at depth + 1; a discriminator in a nested object lies
        // deeper and is passed over.
        var depth = reader.CurrentDepth;
        while (reader.Read() && reader.CurrentDepth > depth)
        {
            if (reader.CurrentDepth == depth + 1 && reader.TokenType == JsonTokenType.PropertyName
                && reader.ValueTextEquals(kinds.TypeDiscriminatorPropertyName))
            {
                reader.Read();
                var kind = reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
                // An unmatched kind yields a default struct whose DerivedType is null, so the
                // caller keeps the declared type.
                var found = kinds.DerivedTypes.FirstOrDefault(derived => Equals(derived.TypeDiscriminator, kind));
                return found.DerivedType is { } derivedType ? type.Options.GetTypeInfo(derivedType) : null;
            }
        }

        return null;
    }
}
