using Engine;

namespace Art.World3D;

/// <summary>
/// Models heads and dressed bodies in each level of detail. The first of a kind takes a good part of a second, so they are made when the
/// world is built.
/// </summary>
public sealed class FigureMaker
{
    readonly SkinStock stock = new();

    /// <summary>Skull, neck and hair, with the pictures of <see cref="FaceArt"/>.</summary>
    public Model Head(Player who, Detail detail)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        var head = new Head(who, bones, detail);
        head.AddTo(model);
        new Hair(who, bones, detail).AddTo(model);
        if (who.HasGlasses)
            Glasses.Add(model, bones);
        model.Solid = model.Corners.Count;
        head.AddPictures(model);
        return model.Finish(null, bones.Rest);
    }

    /// <summary>Clothes and limbs, with the pictures of <see cref="KitArt"/>.</summary>
    public Model Body(Player who, Detail detail)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        var body = new Body(who, bones, detail, stock);
        body.AddTo(model);
        model.Solid = model.Corners.Count;
        body.AddPictures(model);
        return model.Finish(null, bones.Rest);
    }

    /// <summary>The number of the body's corners that belong to the shirt; they come first.</summary>
    public int ShirtCorners(Player who, Detail detail)
    {
        var shirt = new ModelMaker();
        new Body(who, new(who.Cm), detail, stock).AddShirt(shirt);
        return shirt.Corners.Count;
    }

    public Model CaptainMark(Player who, bool isRight) =>
        Extra(who, Detail.Near, (body, model) => body.AddCaptainMark(model, isRight ? -1 : 1));

    public Model Jacket(Player who, Detail detail) =>
        Extra(who, detail, static (body, model) => body.AddJacket(model), static (body, model) => body.AddJacketPictures(model));

    /// <summary>Models an accessory that is worn over the clothes.</summary>
    Model Extra(Player who, Detail detail, Action<Body, ModelMaker> add, Action<Body, ModelMaker>? addPictures = null)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        var body = new Body(who, bones, detail, stock);
        add(body, model);
        model.Solid = model.Corners.Count;
        addPictures?.Invoke(body, model);
        return model.Finish(null, bones.Rest);
    }
}
