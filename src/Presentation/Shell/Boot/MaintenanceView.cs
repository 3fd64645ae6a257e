using Art.Interface;
using QV.Anim2D;

namespace QV.Shell;

/// <summary>Tells why the service is closed and for how long, beside a character who speaks.</summary>
public sealed class MaintenanceView : SceneView
{
    readonly Image ground = Kit.Image(
        "Ground",
        Parts.Whole("closed bay", static (pen, r) => pen.Bay(r, Daylight.Dusk, 0.62f, 0.3f, seed: 4))
    );
    readonly Label message = Kit.Label("Message", "", Face.Talk);
    SceneObject notice = null!;

    public readonly TabBase Pages = Tabs("Pages", "メッセージ", "運営局から");
    public readonly WebViewController Web = new();
    public readonly Anim2DCharacterController Figure = new();
    public readonly CharaSpeechDialogView Speech = new();

    /// <summary>Opens the notices on the web, which can be read during maintenance.</summary>
    public readonly QVButton Notices = Kit.Button("Notices", "公式のお知らせ", "bell");
    public readonly QVButton Back = Kit.Button("Back", "タイトルへ戻る", "refresh", Kind.Go);

    public string Message
    {
        set => message.Text = value;
    }

    /// <summary>Shows the server's message or the page of notices.</summary>
    public void PushTab(bool isNotices)
    {
        message.Object.IsActive = !isNotices;
        Web.Object.IsActive = isNotices;
    }

    /// <summary>Without a character, the notice moves to the middle.</summary>
    public void ShowNoticeAlone()
    {
        Speech.Object.IsActive = false;
        notice.At(Center, 0, 0, 900, 720);
    }

    protected override SceneObject Build()
    {
        Web.Open();
        PushTab(false);
        message.Align = TextAlign.TopLeft;
        message.LineSpacing = 15;
        message.Fit = TextFit.Shrink;
        // The server's text contains no markup.
        message.HasMarkup = false;
        return Group(
            "Maintenance",
            ground.At(Fill),
            Figure.At(BottomLeft, 150, 0, 720, 980),
            Group(
                    "Front",
                    Speech.At(BottomLeft, 75, 60, 810, 192),
                    Kit.Panel(
                            "Notice",
                            Kit.Band("Heading", "ただいまメンテナンス中です").At(TopLeft, -27, -36, h: 84),
                            Pages.At(Top, 0, 72, 780, 60),
                            message.At(Top, 0, 162, 780, 378),
                            Web.At(Top, 0, 162, 780, 378),
                            Notices.At(BottomLeft, 48, 48, 366, 105),
                            Back.At(BottomRight, 48, 48, 402, 105)
                        )
                        .At(Right, 90, 0, 900, 720)
                        .As(out notice)
                )
                .With(new Canvas { Order = 2 })
        );
    }
}
