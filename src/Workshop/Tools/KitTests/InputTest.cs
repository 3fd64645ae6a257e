using QV.Tools;

namespace QV.SandBox;

/// <summary>A text field in a dialog. Its helper filters the text, copies it to the page and disables the first button.</summary>
public sealed class InputTest : SceneView
{
    static readonly (string Digit, string Circled)[] Circles = [("1", "①"), ("2", "②"), ("3", "③")];
    readonly QVButton show = Button("ShowDialog", "書いてみる", "edit");
    readonly Label target = Label("Target", "まだ何も書いていません", Face.Title, align: TextAlign.Center);
    readonly Template testContent = new("TestContent", MakeContent);

    static SceneObject MakeContent()
    {
        var field = Input("Field", "1文字から");
        return Placement
            .Group("Content", field.At(Edge.Center, w: 750, h: 78))
            .With(new InputFieldHelper { Input = field, ProhibitionCharacters = "/:" });
    }

    protected override SceneObject Build()
    {
        OnTap(show, ShowDialog);
        return ToolKit.ToolPage(
            "InputTest",
            "1・2・3は①・②・③に変わり、「/」と「:」は書けず、空のままでは決定できません",
            target.At(Center, 0, 90, 1500, 72),
            show.At(Center, 0, -60, 420, 108)
        );
    }

    void ShowDialog()
    {
        // The first dialog of the plain class is the common one.
        if (DialogManager.Instance.GetDialog<FrameDialog>() is not { ContentBase: { } contents } dialog)
            return;
        var content = testContent.Make();
        var helper = content.GetBelow<InputFieldHelper>(includeInactive: true);
        if (helper != null)
        {
            helper.SyncButtons = [.. dialog.Buttons.Take(1)];
            helper.CustomFilter = Filter;
            helper.Target = target;
        }
        contents.AddChild(content);
        dialog.Show(
            "インプットテスト",
            "",
            [Text("DIALOG_OK"), "もとに戻す"],
            () => Close(dialog, content),
            () =>
            {
                helper?.Reset();
                Close(dialog, content);
            }
        );
    }

    static void Close(DialogBase dialog, SceneObject content)
    {
        // Other code uses this dialog too, so enable its first button again.
        dialog.Buttons[0].IsInteractable = true;
        dialog.HideAndDestroyContent(content).Forget();
    }

    internal static string Filter(string text) => Circles.Aggregate(text, static (line, pair) => line.Replace(pair.Digit, pair.Circled));
}
