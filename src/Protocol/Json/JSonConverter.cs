namespace Fennow.Protocol.Json;

/// <summary>
/// The one way in which records become JSON text and back, for the game and its services alike.
/// Members keep their declared names; what is written is pure ASCII without blanks.
/// It stands in for the runtime's serialiser, which refuses a whole record for one value that does not fit and takes no texts
/// in single quotes. Here that member keeps its default and is listed as a misfit, so that a player stored by another version
/// can still be read; and an <see cref="Envelope"/> tells which record is in it.
/// </summary>
public static class JSonConverter
{
    public static string ToJSon(object? obj)
    {
        var writer = new JsonWriter();
        writer.Write(obj);
        return writer.ToString();
    }

    /// <summary>Reads a record and leaves members whose value does not fit at their defaults.</summary>
    /// <returns>Nothing for an empty text.</returns>
    /// <exception cref="JsonReadException">The text is no JSON, or cannot be this record.</exception>
    public static T? ToObject<T>(string json) => (T?)ToObject(typeof(T), json);

    /// <inheritdoc cref="ToObject{T}"/>
    public static object? ToObject(Type type, string json) => new JsonReader(json).ReadDocument(type);

    /// <summary>Gives a record what the text has of it; the other members stay as they are.</summary>
    /// <exception cref="JsonReadException">The text is no JSON object; what came before the fault is in the record.</exception>
    public static void Overwrite(object record, string json) => new JsonReader(json).ReadDocumentInto(record);

    /// <summary>
    /// Reads text from a peer that may send anything: what is wrong with it comes back as a value.
    /// </summary>
    public static JsonReading<T> Read<T>(string json)
    {
        var reader = new JsonReader(json);
        try
        {
            return new JsonReading<T>((T?)reader.ReadDocument(typeof(T)), Failure: null, reader.Misfits, reader.UnknownMembers);
        }
        catch (JsonReadException failure)
        {
            return new JsonReading<T>(default, failure.Message, reader.Misfits, reader.UnknownMembers);
        }
    }
}
