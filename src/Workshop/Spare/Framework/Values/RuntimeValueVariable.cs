namespace Tollbeck;

/// <summary>A field with a plain value, or one that follows a runtime value.</summary>
public class RuntimeValueVariable<T>(T? variable)
{
    T? variable = variable;

    /// <summary>The runtime value that the field is bound to, or 0.</summary>
    public int RuntimeValueKey { get; set; }

    public bool IsRuntimeValue => RuntimeValueKey != RuntimeValue.Keys.Unknown;

    public T? Value
    {
        get => IsRuntimeValue ? RuntimeValue.Get<T>(RuntimeValueKey) : variable;
        set
        {
            if (IsRuntimeValue)
                RuntimeValue.Set(RuntimeValueKey, value);
            else
                variable = value;
        }
    }

    /// <summary>The runtime values that can be bound to the field.</summary>
    public virtual IReadOnlyList<int> EnableRuntimeValueKeys => RuntimeValueSetting.GetTypeKeys();
}

public sealed class IntRuntimeValue(int variable = 0) : RuntimeValueVariable<int>(variable)
{
    public override IReadOnlyList<int> EnableRuntimeValueKeys => RuntimeValueSetting.GetTypeKeys(RuntimeValueSetting.ValueType.Int);
}

public sealed class FloatRuntimeValue(float variable = 0) : RuntimeValueVariable<float>(variable)
{
    public override IReadOnlyList<int> EnableRuntimeValueKeys =>
        RuntimeValueSetting.GetTypeKeys(RuntimeValueSetting.ValueType.Int, RuntimeValueSetting.ValueType.Float);
}

public sealed class StringRuntimeValue(string variable = "") : RuntimeValueVariable<string>(variable)
{
    public override IReadOnlyList<int> EnableRuntimeValueKeys => RuntimeValueSetting.GetTypeKeys(RuntimeValueSetting.ValueType.String);
}
