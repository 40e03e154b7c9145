namespace Fennow.Engine.World;

/// <summary>Numbers by name, for the drawing to read. What was never set is 0.</summary>
public class NamedValues
{
    private readonly Dictionary<string, float> numbers = [];

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => numbers[name] = value;
}
