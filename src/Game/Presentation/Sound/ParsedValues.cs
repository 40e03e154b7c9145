using System.Globalization;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Presentation.Sound;

/// <summary>A parsed map of texts, flags and 64-bit numbers, from which a record takes the values that are there.</summary>
internal sealed class ParsedValues
{
    private readonly IReadOnlyDictionary<string, object>? values;

    public ParsedValues(IReadOnlyDictionary<string, object>? values)
    {
        this.values = values;
        if (values is null)
        {
            GameEngine.Platform.Log.Info("Data is null");
        }
    }

    public ParsedValues Take<T>(string key, Action<T> use)
    {
        if (values?.GetValueOrDefault(key) is { } value)
        {
            use((T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture));
        }

        return this;
    }
}
