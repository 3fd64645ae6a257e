/*
 * Reads the text parameters of a script command as the script wrote them. Has members ask whether
 * a key is there; Get members index Parameters with the same key and return the string without
 * trimming, parsing or checking it. Commands convert the text themselves, for example with
 * StringExtensions, so a malformed value fails there and not here. A Get member has no fallback: a
 * command either checks Has first and reports its own error, or lets the lookup fail and
 * ScriptFaults log it.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        // Whether the path is required depends on the command: SoundModel.PlayVoice throws a
        // ScenarioException without it, while TwoUpdateCommand goes on with no new image.
        public bool HasPath() => command.Has(Path);

        public string GetPath() => command.Parameters[Path];

        public bool HasEmoticon() => command.Has(Emoticon);

        public string GetEmoticon() => command.Parameters[Emoticon];

        public bool HasId() => command.Has(Id);

        public string GetId() => command.Parameters[Id];

        // Reads the key Type. The text comes back unparsed, so refusing an unknown type is up to
        // the caller.
        public bool HasStrType() => command.Has(Type);

        public string GetStrType() => command.Parameters[Type];

        public bool HasLabel() => command.Has(Label);

        public string GetLabel() => command.Parameters[Label];

        public bool HasName() => command.Has(Name);

        // AudioSe and AudioVoice call this without asking HasName, so a line with no name ends in
        // the lookup's exception, which ScriptFaults.Execute logs and answers with false.
        public string GetName() => command.Parameters[Name];

        public bool HasMiniMapName() => command.Has(MiniMapName);

        public string GetMiniMapName() => command.Parameters[MiniMapName];

        public bool HasLeftPath() => command.Has(LeftPath);

        public string GetLeftPath() => command.Parameters[LeftPath];

        public bool HasRightPath() => command.Has(RightPath);

        public string GetRightPath() => command.Parameters[RightPath];

        public bool HasRightAnimation() => command.Has(RightAnimation);

        public string GetRightAnimation() => command.Parameters[RightAnimation];

        public bool HasLeftAnimation() => command.Has(LeftAnimation);

        public string GetLeftAnimation() => command.Parameters[LeftAnimation];

        public bool HasLeftCharaId() => command.Has(LeftCharaId);

        public string GetLeftCharaId() => command.Parameters[LeftCharaId];

        public bool HasRightCharaId() => command.Has(RightCharaId);

        public string GetRightCharaId() => command.Parameters[RightCharaId];

        public bool HasCharaID() => command.Has(CharaID);

        public string GetCharaID() => command.Parameters[CharaID];

        public bool HasShakeID() => command.Has(ShakeID);

        public string GetShakeID() => command.Parameters[ShakeID];

        public bool HasAudioSelector() => command.Has(AudioSelector);

        public string GetAudioSelector() => command.Parameters[AudioSelector];

        public bool HasIsWait() => command.Has(IsWait);

        // A text and not a switch: ScriptCommandRunner.Step compares it with "NoWait", case
        // included. That value leaves the command pending until the next unmarked one; "nowait",
        // "true" or any other text starts it at once, together with all pending commands, and the
        // runner waits for them.
        public string GetIsWait() => command.Parameters[IsWait];

        public bool HasLook() => command.Has(Look);

        public string GetLook() => command.Parameters[Look];

        public bool HasAudioCueName() => command.Has(AudioCueName);

        public string GetAudioCueName() => command.Parameters[AudioCueName];

        public bool HasCueSheet() => command.Has(AudioCueSheet);

        // The key is AudioCueSheet. The legacy audiose and audiovoice commands do not come through
        // here; they read "cue" directly and fall back to the source's present sheet.
        public string GetCueSheet() => command.Parameters[AudioCueSheet];

        public bool HasCostumeId() => command.Has(CostumeId);

        public string GetCostumeId() => command.Parameters[CostumeId];

        public bool HasCostume() => command.Has(Costume);

        public string GetCostume() => command.Parameters[Costume];

        public bool HasAccessory() => command.Has(Accessory);

        public string GetAccessory() => command.Parameters[Accessory];

        public bool HasLayer() => command.Has(Layer);

        public string GetLayer() => command.Parameters[Layer];

        public bool HasDefaultLayer() => command.Has(DefaultLayer);

        public string GetDefaultLayer() => command.Parameters[DefaultLayer];

        public bool HasNumber() => command.Has(Number);

        // Stays a string, so "007" keeps its zeros; a caller that converts it with ToInt gets 7.
        public string GetNumber() => command.Parameters[Number];

        public bool HasPositionString() => command.Has(Position);

        // Returns the raw list, such as "10,20,0". The caller chooses the conversion: ToVector3
        // accepts exactly three parts and ToVector2 exactly two.
        public string GetPositionString() => command.Parameters[Position];

        public bool HasClose() => command.Has(Close);

        public string GetClose() => command.Parameters[Close];

        public bool HasOpen() => command.Has(Open);

        public string GetOpen() => command.Parameters[Open];

        public bool HasFace() => command.Has(Face);

        public string GetFace() => command.Parameters[Face];

        public bool HasText() => command.Has(Text);

        public string GetText() => command.Parameters[Text];

        public bool HasPathFromRoot() => command.Has(PathFromRoot);

        public string GetPathFromRoot() => command.Parameters[PathFromRoot];

        public bool HasContent() => command.Has(Content);

        public string GetContent() => command.Parameters[Content];

        public bool HasTexture() => command.Has(Texture);

        public string GetTexture() => command.Parameters[Texture];

        public bool HasIcon() => command.Has(Icon);

        public string GetIcon() => command.Parameters[Icon];

        public bool HasCrossBackgroundID() => command.Has(CrossBackgroundID);

        public string GetCrossBackgroundID() => command.Parameters[CrossBackgroundID];

        public bool HasAnim2DCharaID() => command.Has(Anim2DCharaID);

        public string GetAnim2DCharaID() => command.Parameters[Anim2DCharaID];

        public bool HasAnimation() => command.Has(Animation);

        public string GetAnimation() => command.Parameters[Animation];

        public bool HasCharacterId() => command.Has(CharacterId);

        public string GetCharacterId() => command.Parameters[CharacterId];

        // Tests presence only, as do the two members after it; the value is not returned as text.
        public bool HasEase() => command.Has(Ease);

        public bool HasMotionType() => command.Has(MotionType);

        public bool HasBodyType() => command.Has(BodyType);
    }
}
