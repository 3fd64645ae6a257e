namespace QV.Option;

/// <summary>A plain notice about the account link.</summary>
public sealed class LinkedDialog() : FrameDialog(nameof(LinkedDialog), buttons: 1);
