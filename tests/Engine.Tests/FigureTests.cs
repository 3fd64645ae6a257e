/*
 * Tests a figure's motions and its face through the pose values they produce. Open builds the
 * figure from a one-square model and a short text of moves; the tests then start motions or
 * expressions, step frames and read Pose. A motion's task tells whether it ran to its end, and
 * Motions.Ended names each that stopped.
 */
namespace Engine.Tests;

public sealed class FigureTests : EngineTest
{
    /// <summary>
    /// A motion line holds a name, a length, loop or hold, and keys of time:value for a parameter.
    /// </summary>
    const string Moves = """
        expressions
        calm  | Smile .2
        angry | BrowAngle -1, ShutL 1

        motions
        sway | 1.0 | loop | BodyX 0:0 .5:1 1:0
        nod  | 0.5 | hold | AngleY 0:0 .25:-10 .5:0
        bow  | 0.5 | hold | AngleY 0:0 .5:-18
        """;

    /// <summary>One square on the body, which follows every rule of the trunk.</summary>
    static readonly FigureModel Square = new(
        1,
        [0, -160],
        [-100, 60, 100, 60],
        500,
        [new("body", FigurePart.Body, [-100, 0, 100, 400], [0, 0], 1, 1)]
    );

    /// <summary>
    /// The model goes through ToBytes and Read, so its stored form is tested as well. The figure's
    /// own liveliness and blinking are turned off so that they cannot disturb the exact pose
    /// values.
    /// </summary>
    Figure Open()
    {
        var stage = Figure.Open(
            new(FigureModel.Read(Square.ToBytes()), new PictureSprite(new(200, 400)), FigureMoves.Read(Moves)),
            out var figure
        );
        stage.Show();
        figure.IsAlive = false;
        figure.Blink.IsOn = false;
        return figure;
    }

    [Fact]
    public void Motions_give_way_and_tell_how_they_ended()
    {
        var figure = Open();
        var ended = new List<string>();
        figure.Motions.Ended += ended.Add;
        var sway = figure.Motions.Play("sway");
        Frames(9);
        Assert.Equal("sway", figure.Motions.Current);
        var nod = figure.Motions.Play("nod");
        Frames(2);
        Assert.Equal((false, "nod"), (sway.Result, figure.Motions.Current));

        // Force cuts nod short, and while bow runs a plain nod is refused. Refused and unknown
        // motions finish at once with false and do not appear in ended.
        var bow = figure.Motions.Play("bow", FigurePriority.Force);
        Assert.False(nod.Result);
        Assert.False(figure.Motions.Play("nod").Result);
        Assert.False(figure.Motions.Play("unknown", FigurePriority.Force).Result);
        Frames(6);
        Assert.True(bow.Result);
        Assert.Equal(["sway", "nod", "bow"], ended);
        // Even a motion that holds its last key, here -18, gives the parameter back after it ends.
        Frames(4);
        Assert.Equal(0, figure.Pose[FigureParameter.AngleY]);
    }

    [Fact]
    public void A_face_flows_into_the_next()
    {
        var figure = Open();
        Assert.Equal("calm", figure.Face.Current);
        figure.Face.Show("angry", 0.4f);
        Frames(2);
        Assert.InRange(figure.Pose[FigureParameter.ShutL], 0.2f, 0.8f);
        Frames(4);
        Assert.Equal(1, figure.Pose[FigureParameter.ShutL]);
        figure.Mouth.Open(1);
        Frames(3);
        Assert.InRange(figure.Pose[FigureParameter.MouthA], 0.95f, 1);
        // A figure that fades is drawn as one picture, so that no hair shows through the face.
        int resting = Renderer.LiveTextures;
        figure.Object.Add(new CanvasGroup { Alpha = 0.5f });
        Frames(1);
        Assert.Equal(resting + 1, Renderer.LiveTextures);
        Assert.Throws<System.Text.Json.JsonException>(() =>
            FigureModel.Read((Square with { Layers = [Square.Layers[0] with { Rest = [1, 2] }] }).ToBytes())
        );
    }
}
