using Engine;

namespace Art.World3D;

/// <summary>One player's models, near and far, with the bones that move them.</summary>
public sealed record FigureParts(Player Player, Model Near, Model Far, Skeleton Bones) : IDisposable
{
    /// <summary>Puts saved models back together.</summary>
    public static FigureParts Of(Player player, Model near, Model far) => new(player, near, far, new(player.Cm));

    public void Dispose()
    {
        Near.Dispose();
        Far.Dispose();
    }
}

/// <summary>Puts players together. It takes a good part of a second for the first of a kind: do it in a job.</summary>
public sealed class FigureMaker
{
    const float FarDetail = 0.35f;
    readonly SkinStock stock = new();

    public FigureParts Make(Player who)
    {
        var bones = new Skeleton(who.Cm);
        return new(
            who,
            Build(who, bones, 1).Finish(new(FaceArt.Draw(who)), bones.Rest),
            Build(who, bones, FarDetail).Finish(null, bones.Rest),
            bones
        );
    }

    ModelMaker Build(Player who, Skeleton bones, float detail)
    {
        var model = new ModelMaker();
        var head = new Head(who, bones, detail);
        head.AddTo(model);
        new Hair(who, bones, detail).AddTo(model);
        var body = new Body(who, bones, detail, stock);
        body.AddTo(model);
        model.Solid = model.Corners.Count;
        head.AddPictures(model);
        body.AddPictures(model);
        return model;
    }
}
