using System.Reflection;
using System.Text.Json.Serialization;

namespace Fennow.Protocol.Json;

/// <summary>One property or field of a record, as the wire sees it.</summary>
/// <param name="Set">Nothing for a property that only answers.</param>
/// <param name="KeepsItsEmptyValue">
/// Declared as never null: a null from the network leaves the empty text or list that the member starts with.
/// </param>
internal sealed record RecordMember(
    string Name,
    Type Type,
    Func<object, object?> Get,
    Action<object, object?>? Set,
    bool IsWritten,
    bool KeepsItsEmptyValue)
{
    public static RecordMember Of(PropertyInfo property)
    {
        var canBeSet = property.SetMethod is { IsPublic: true };
        var isWritten = canBeSet && property.GetMethod is { IsPublic: true } && !IsLeftOut(property);
        return new RecordMember(property.Name, property.PropertyType, property.GetValue, canBeSet ? property.SetValue : null,
            isWritten, IsNeverNull(new NullabilityInfoContext().Create(property)));
    }

    public static RecordMember Of(FieldInfo field) =>
        new(field.Name, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue,
            !field.IsInitOnly && !IsLeftOut(field), IsNeverNull(new NullabilityInfoContext().Create(field)));

    private static bool IsLeftOut(MemberInfo member) => member.IsDefined(typeof(JsonIgnoreAttribute));

    private static bool IsNeverNull(NullabilityInfo declared) =>
        !declared.Type.IsValueType && declared.WriteState == NullabilityState.NotNull;
}
