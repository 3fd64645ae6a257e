/*
 * Reads the yes-or-no parameters of a script command. Each switch has a pair of members over one
 * key: the Has member asks whether the script wrote the parameter, and the Get member looks its
 * text up in Parameters and passes it to StringExtensions.ToBool. The Get members have no fallback
 * for an absent key, so a command with an optional switch asks Has first and picks its own
 * default. Nothing is cached: every call looks the text up again.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        public bool HasIsForce() => command.Has(IsForce);

        // Only the exact texts "1" and "true" give true. A value such as "True" or "yes" is
        // present, yet it reads as false and raises no error.
        public bool GetIsForce() => command.Parameters[IsForce].ToBool();

        public bool HasSetActive() => command.Has(IsSetActive);

        public bool GetSetActive() => command.Parameters[IsSetActive].ToBool();

        public bool HasIsSetLipSync() => command.Has(IsSetLipSync);

        public bool GetIsSetLipSync() => command.Parameters[IsSetLipSync].ToBool();

        public bool HasIsCutInAutoMouth() => command.Has(IsCutInAutoMouth);

        public bool GetIsCutInAutoMouth() => command.Parameters[IsCutInAutoMouth].ToBool();

        // NoSpeaker and IsSpeaker are separate keys and neither is derived from the other, so a
        // command may carry both and the caller decides which one counts.
        public bool HasNoSpeaker() => command.Has(NoSpeaker);

        public bool GetNoSpeaker() => command.Parameters[NoSpeaker].ToBool();

        public bool HasChild() => command.Has(Child);

        public bool GetChild() => command.Parameters[Child].ToBool();

        // The key constant is spelled IsPartice, so a search for the member's name does not lead
        // to it.
        public bool HasIsParticle() => command.Has(IsPartice);

        public bool GetIsParticle() => command.Parameters[IsPartice].ToBool();

        public bool HasMask() => command.Has(Mask);

        public bool GetMask() => command.Parameters[Mask].ToBool();

        public bool HasSpeaker() => command.Has(IsSpeaker);

        public bool GetSpeaker() => command.Parameters[IsSpeaker].ToBool();

        public bool HasAll() => command.Has(All);

        public bool GetAll() => command.Parameters[All].ToBool();

        public bool HasInstant() => command.Has(Instant);

        public bool GetInstant() => command.Parameters[Instant].ToBool();

        public bool HasEnable() => command.Has(Enable);

        public bool GetEnable() => command.Parameters[Enable].ToBool();

        public bool HasAudioLoop() => command.Has(AudioLoop);

        public bool GetAudioLoop() => command.Parameters[AudioLoop].ToBool();

        public bool HasAudioPause() => command.Has(AudioPause);

        public bool GetAudioPause() => command.Parameters[AudioPause].ToBool();

        public bool HasLoop() => command.Has(Loop);

        public bool GetLoop() => command.Parameters[Loop].ToBool();

        public bool HasFocused() => command.Has(Focused);

        public bool GetFocused() => command.Parameters[Focused].ToBool();

        public bool HasCanTouch() => command.Has(CanTouch);

        public bool GetCanTouch() => command.Parameters[CanTouch].ToBool();

        public bool HasAutoClear() => command.Has(AutoClear);

        public bool GetAutoClear() => command.Parameters[AutoClear].ToBool();

        public bool HasFromStart() => command.Has(FromStart);

        public bool GetFromStart() => command.Parameters[FromStart].ToBool();

        public bool HasAutoKill() => command.Has(AutoKill);

        public bool GetAutoKill() => command.Parameters[AutoKill].ToBool();

        public bool HasInversion() => command.Has(Inversion);

        public bool GetInversion() => command.Parameters[Inversion].ToBool();

        // The key is CutGoleiroFlag. Member and key names differ here and in the next pair, so
        // follow the constant when looking for the word that scripts use.
        public bool HasGoleiroFlag() => command.Has(CutGoleiroFlag);

        public bool GetGoleiroFlag() => command.Parameters[CutGoleiroFlag].ToBool();

        public bool HasContinuePlayCut() => command.Has(CutContinuedPlay);

        public bool GetContinuePlayCut() => command.Parameters[CutContinuedPlay].ToBool();

        public bool HasCommonCutFlag() => command.Has(CommonCutFlag);

        public bool GetCommonCutFlag() => command.Parameters[CommonCutFlag].ToBool();
    }
}
