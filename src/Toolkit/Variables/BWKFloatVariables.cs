/*
 * Holds a float without limits; StockerTransfer reads it when a timer or throw starts, not during
 * it.
 */
namespace Brindle.Toolkit;

/// <inheritdoc cref="BWKIntVariables"/>
public sealed class BWKFloatVariables : Asset
{
    public float Value;

    public void IncreaseValue(float i) => Value += i;
    public void DecreaseValue(float i) => Value -= i;
    public void ResetThisValue(float i) => Value = i;
}
