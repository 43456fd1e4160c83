namespace Brindle.Toolkit;

/// <summary>Numbers that all who hold this asset share, such as the prices of each level.</summary>
public sealed class BWKFloatListVariables : Asset
{
    public List<float> Value = [];

    public void IncreaseValue(float newValue, int index) => Value[index] += newValue;
    public void DecreaseValue(float newValue, int index) => Value[index] -= newValue;
    public void ResetThisValue(float newValue, int index) => Value[index] = newValue;
    public void AddNewValue(float newValue) => Value.Add(newValue);
    public void RemoveThisValue(float newValue) => Value.Remove(newValue);
    public void ClearAllValues() => Value.Clear();
}
