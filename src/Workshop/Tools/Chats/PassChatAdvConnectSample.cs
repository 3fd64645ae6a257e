using QV.Home;
using QV.PassChat;

namespace QV.Tools;

/// <summary>Gives a chat button a script made of single lines at each tap.</summary>
public sealed class PassChatAdvConnectSample : Component
{
    public required string Title { get; init; }

    /// <summary>The lines that are shown when the chat opens.</summary>
    public required IReadOnlyList<PassChatAdvCellData> TestStartAdvCellData { get; init; }

    /// <summary>The lines that are added one by one at each tap.</summary>
    public required IReadOnlyList<PassChatAdvCellData> TestPlayAdvCellData { get; init; }
    public required ButtonLoadPassChat ButtonLoadPassChat { get; init; }

    protected override void OnStarted() =>
        On(
            ButtonLoadPassChat.BeforeOpenPassChatSubjectAsObservable,
            _ =>
            {
                var setter = new PassChatAdvModeSetter(Title);
                setter.CreatePassChatMessageList(TestPlayAdvCellData);
                setter.CreatePassChatStartMessageList(TestStartAdvCellData);
                ButtonLoadPassChat.AdvModeSetter = setter;
            }
        );
}
