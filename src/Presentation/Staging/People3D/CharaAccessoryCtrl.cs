/*
 * Offers a character's number to each accessory; those with that wearer make their object from the
 * template, and cleaning destroys it.
 */
namespace QV.Chara;

/// <summary>Shows the accessories of one character on a body that several characters share.</summary>
public sealed class CharaAccessoryCtrl(params CharaAccessoryCtrl.Accessory[] accessories) : Component
{
    public sealed class Accessory(Template accessoryTemplate, SceneObject parent, int wearer)
    {
        SceneObject? accessory;

        public void Attach(int charaId)
        {
            // A repeated call keeps the living object. Another number removes nothing, so call
            // CleanAttached before changing the character.
            if (charaId == wearer && accessory.Alive() == null)
                accessory = accessoryTemplate.Make(parent);
        }

        public void Dettach()
        {
            accessory?.Destroy();
            accessory = null;
        }
    }

    public void MakeAttachObj(int charaId) => accessories.Foreach(accessory => accessory.Attach(charaId));

    public void CleanAttached() => accessories.Foreach(static accessory => accessory.Dettach());
}
