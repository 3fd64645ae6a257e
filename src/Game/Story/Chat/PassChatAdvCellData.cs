namespace QV.PassChat;

/// <summary>One bubble of a chat script: a text, or a picture when it has a path.</summary>
public sealed record PassChatAdvCellData
{
    /// <summary>0 when the script names nobody who is known.</summary>
    public int CharaId { get; init; } = 1;
    public string Message { get; init; } = "";
    public bool IsProtect { get; init; }
    public string? PictureResourcesPath { get; init; }
    public int PictureType { get; init; }
    public Vector2 PictureSize { get; init; }

    /// <summary>The large picture that a tap on the bubble shows.</summary>
    public string? StillResourcesPath { get; init; }
    public Vector2 StillSize { get; init; }

    /// <summary>The line has no speaker.</summary>
    public bool IsNoUseCharInfo { get; init; }
}
