/*
 * Builds filled sample records for the serializer tests by reflection. Make starts a counter and
 * hands it by reference through the recursive Fill, which picks a value by the kind of type and
 * descends into arrays, constructor parameters and fields. The order of the checks matters:
 * special types must be caught before the general case at the end, which creates an object and
 * sets its public fields.
 */
using System.Reflection;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using MessagePack;

namespace Fennow.Protocol.Tests.Match;

/// <summary>Every record that travels in a match, with a different value in each field.</summary>
public static class SampleRecords
{
    /// <summary>
    /// Types are found by their MessagePack attribute, so a new record joins the tests by itself.
    /// Abstract ones are left out because they cannot be created.
    /// </summary>
    public static IEnumerable<Type> Types { get; } =
        [.. typeof(BaseCommandDto).Assembly.GetTypes()
            .Where(type => type.GetCustomAttribute<MessagePackObjectAttribute>() != null && !type.IsAbstract)];

    public static object Make(Type type)
    {
        // The counter starts anew on each call, so the same type gets the same sample each time.
        var next = 100;
        return Fill(type, ref next);
    }

    private static object Fill(Type type, ref int next)
    {
        next++;
        if (type == typeof(string))
        {
            return "text " + next;
        }

        if (type == typeof(bool))
        {
            return true;
        }

        if (type.IsEnum)
        {
            // The counter wraps around the number of members: with three members, 101 picks index
            // 2.
            return Enum.GetValues(type).GetValue(next % Enum.GetValues(type).Length)!;
        }

        if (type.IsPrimitive)
        {
            // The remainder keeps the number between 0 and 127, which fits even a signed byte; 130
            // becomes 2.
            return Convert.ChangeType(next % 128, type, null);
        }

        if (type.IsAssignableTo(typeof(IIdentifier)))
        {
            // The factor makes the integers too large for one or two bytes, for example 101000, so
            // the longer number forms are covered.
            return Activator.CreateInstance(type, next * 1000)!;
        }

        if (type.IsArray)
        {
            return Fill(type.GetElementType()!, 2, ref next);
        }

        if (type == typeof(TilePath))
        {
            return new TilePath([next, next + 1, next + 2], 1);
        }

        if (type == typeof(Point))
        {
            return new Point(next, -next);
        }

        if (type == typeof(KeyValuePair<string, object?>))
        {
            return KeyValuePair.Create<string, object?>("key " + next, (byte)next);
        }

        // A type with Deconstruct and a single public constructor is built through that
        // constructor, with one filled argument for each parameter.
        if (type.GetMethod("Deconstruct") is not null && type.GetConstructors() is [var constructor])
        {
            List<object> arguments = [];
            foreach (var parameter in constructor.GetParameters())
            {
                arguments.Add(Fill(parameter.ParameterType, ref next));
            }

            return constructor.Invoke([.. arguments]);
        }

        if (type.IsGenericType)
        {
            // Other generic types must have a constructor that takes a collection, as List does;
            // they get three elements.
            return Activator.CreateInstance(type, Fill(type.GetGenericArguments()[0], 3, ref next))!;
        }

        var record = type == typeof(DeckCard) ? new DeckCard(default) : Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields())
        {
            // The record is held as an object, so for a struct this sets the field in the boxed
            // value and not in a copy.
            field.SetValue(record, Fill(field.FieldType, ref next));
        }

        return record;
    }

    private static Array Fill(Type elementType, int count, ref int next)
    {
        var elements = Array.CreateInstance(elementType, count);
        for (var i = 0; i < count; i++)
        {
            elements.SetValue(Fill(elementType, ref next), i);
        }

        return elements;
    }
}
