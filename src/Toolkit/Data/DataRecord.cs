using Fennow.Protocol.Json;

namespace Fennow.Toolkit.Data;

/// <summary>A record that is filled from a JSON text, and can be filled again: what a text leaves out keeps its value.</summary>
public abstract class DataRecord
{
    protected DataRecord()
    {
    }

    protected DataRecord(string json) => Parse(json);

    public void Parse(string json) => JSonConverter.Overwrite(this, json);
}
