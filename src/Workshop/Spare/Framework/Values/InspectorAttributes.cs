namespace Tollbeck;

// Marks for tools that show the settings of a component. The game itself reads none of them.

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DisplayNameAttribute(string text = "") : Attribute
{
    public string text = text;
}

/// <summary>Shows the field only while another field has one of these values.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ShowIfPropertyAttribute(string fieldName, params object[] compareValues) : Attribute
{
    public string fieldName = fieldName;
    public object[] compareValues = compareValues;
}

/// <summary>Hides the field while another field has one of these values.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ShowNotIfPropertyAttribute(string fieldName, params object[] compareValues) : Attribute
{
    public string fieldName = fieldName;
    public object[] compareValues = compareValues;
}

/// <summary>Names a method that can be called beside the field.</summary>
/// <param name="elementOnly">Only beside the elements of a list.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class CallFunctionAttribute(string functionName, bool elementOnly, params object[] arguments) : Attribute
{
    public string functionName = functionName;
    public object[] arguments = arguments;
    public bool elementOnly = elementOnly;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BeginGroupAttribute(string text = "") : Attribute
{
    public string text = text;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EndGroupAttribute : Attribute;

[AttributeUsage(AttributeTargets.Class)]
public sealed class SettingsAttribute(string name = "", string description = "", int order = 0) : Attribute
{
    public string name = name;
    public string description = description;
    public int order = order;
}

/// <summary>Replaces the preferences of such tools, of which there are none.</summary>
public sealed class TollbeckInspectorExtensionPreference;

/// <summary>Lists the choices for a field. The misspelt name is expected by tools.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumAttirbute(string name = "") : Attribute
{
    public string name = name;
}
