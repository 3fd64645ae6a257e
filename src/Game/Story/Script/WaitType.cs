namespace Scenario.Scripts.Commands;

/// <summary>The values of the parameter "isWait". Only <see cref="NoWait"/> changes how a command runs.</summary>
public enum WaitType
{
    PageWait,
    InputWait,
    Add,
    NoWait,
}
