namespace Fennow.Engine.World;

/// <summary>Numbers and colours by name, for the drawing to read. What was never set is 0, or clear.</summary>
public class NamedValues
{
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<string, Color> colors = [];

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => numbers[name] = value;

    public Color GetColor(string name) => colors.GetValueOrDefault(name);

    public void SetColor(string name, Color value) => colors[name] = value;
}
