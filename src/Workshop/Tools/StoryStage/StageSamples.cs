/*
 * Holds the scripts that StagePlayground offers as buttons, as plain data without logic. Opening
 * is put before each sample and sets up the background "ground", "a" on the left and "b" on the
 * right, so the samples use these ids without creating them. Commands stand in square brackets,
 * and lines may break only between them, because the breaks are removed before parsing. Some
 * commands, such as talk, glide, swell and clearPeople, are known only because
 * StagePlayground.Play registers them, so a renamed keyword must change in both places.
 */
namespace QV.Tools;

/// <summary>Short scripts that together use every command of the story stage.</summary>
public static class StageSamples
{
    /// <summary>The beginning of each sample.</summary>
    public const string Opening = """
        [2dBackground id=ground path=Image/ADV/Background/bay_dusk]
        [anim2dCharacter id=a characterId=minato position=-0.75,0]
        [anim2dCharacter id=b characterId=riku position=0.75,0]
        [anim2dSpeaker id=a][fade alpha=0]
        """;

    /// <summary>
    /// The order here is the order of the buttons, and each name is a button's text. Within a
    /// script, an id must be created before it is used: the first sample adds c, d and e to a and
    /// b, which makes five people, and the second clears a and b before adding its own five. Waits
    /// keep a state in view before the next command ends it, as with 0.7 between an image effect
    /// and its removal. Looping shakes need a stop with the same id, such as 2dShake and
    /// 2dShakeStop with t.
    /// </summary>
    public static readonly (string Name, string Script)[] All =
    [
        (
            "五人",
            """
            [anim2dCharacter id=c characterId=gaku anim2dLayer=1 position=-1.7,0][anim2dFadeIn id=c position=-1.5,0 duration=0.6]
            [anim2dCharacter id=d characterId=sota costumeType=2]
            [anim2dMobCharacter id=e characterId=chinami position=1.5,0 isActive=false][anim2dSetActive id=e isActive=true]
            [anim2dSpeaker id=d][wait time=0.6][Anim2dOrder id=b,a order=0,1][renderOrder id=1,0 order=0,1][wait time=0.6]
            [renderOrderReset][anim2dMask all=true][wait time=0.6][anim2dMask id=a,c,e mask=true]
            """
        ),
        (
            "脇役",
            """
            [clearPeople][anim2dMobCharacter id=1 characterId=referee position=-1.5,0][anim2dMobCharacter id=2 characterId=reporter position=-0.75,0]
            [anim2dMobCharacter id=3 characterId=teacher][anim2dMobCharacter id=4 characterId=ferryman position=0.75,0]
            [anim2dMobCharacter id=5 characterId=shopkeeper position=1.5,0][anim2dSpeaker all=true]
            """
        ),
        (
            "しぐさ",
            """
            [anim2dLookAt id=a charaID=b duration=0.3][anim2dUpdate id=b look=up duration=0.3][anim2dCheek id=a value=1]
            [anim2dIsLipSync id=b isLipSync=true][anim2dFace id=b face=smile mouth=1][wait time=0.6][anim2dEyeBlink id=a mean=0.8 deviation=0.2 timeScale=10][anim2dAutoLipSync id=a timeScale=10][talk]
            [anim2dIsLipSync id=a isLipSync=false][anim2dLipSyncValue id=a]
            [anim2dGlasses id=a value=0][anim2dSunglass id=a value=1][anim2dKatyusha id=a value=1]
            [anim2dShake id=s charaID=b width=0.04 duration=0.3 loop=true shakeType=2][anim2dShakeStop id=s delay=0.8][wait time=0.8]
            [anim2dAnimation id=a animation=cheer face=grin][anim2dScale id=a scale=1.1 duration=0.3]
            [anim2dPosition id=b position=1.2,0 rotation=-6 duration=0.4][anim2dZoomIn id=a scale=0.6 duration=0.3][wait time=0.8]
            [anim2dZoomOut duration=0.3][glide id=b position=0.75,0 scale=1.05 duration=0.4][conceal id=a][anim2dFadeIn id=a duration=0.4][paths characterId=riku animation=nod]
            [anim2dFadeOut id=b duration=0.6][Anim2dUnLoad id=b][Anim2dAssetUnload characterId=riku]
            """
        ),
        (
            "絵",
            """
            [2dLayer layer=front order=1]
            [sprite id=s layer=front path=Image/Passchat/stamp_001 position=-720,240 scale=0.5]
            [2d id=t layer=front path=Image/Passchat/stamp_002 position=720,240][2dHide id=t][2dShow id=t duration=0.4]
            [2dScale id=s scale=1 duration=0.3][2dPosition id=s position=-720,0 duration=0.3]
            [2dShake id=t duration=0.3 width=18 loop=true][2dShakeStop id=t delay=0.6]
            [2dCharacter id=c path=Image/Passchat/stamp_003 position=0,-120][2dFace id=c path=Image/Passchat/stamp_004]
            [2dEmoticon id=c emoticon=Image/ADV/Manpu/adv_manpu_06 position=120,150][darken id=c value=0.4]
            [2dComicIcon id=i layer=front path=Image/ADV/Manpu/adv_manpu_03 anim2DCharaID=b position=360,330]
            [2dEffect id=e layer=front path=Image/ADV/Manpu/adv_manpu_01 position=-540,360]
            [bg id=dusk path=Image/ADV/Background/pier_dusk][layer layer=back order=0]
            [character id=d path=Image/Passchat/stamp_001 position=-360,-240][face id=d path=Image/Passchat/stamp_002]
            [emoticon id=d emoticon=Image/ADV/Manpu/adv_manpu_01 position=120,150][position id=d position=360,-240 duration=0.3][scale id=d scale=0.6 duration=0.3]
            [2dEffectBackground id=night path=Image/ADV/Background/bay_night color=#FFFFFF80]
            [shake width=18 interval=0][wait time=0.4][shakeStop][twShake id=Anim2D duration=0.4][wait time=1.2]
            [swell id=t value=1.4 duration=0.3][tint id=t color=#FF8FB8][restore id=s position=-720,240][wait time=0.6][clearPictures]
            """
        ),
        (
            "フェード",
            """
            [maskFadeOut path=Image/ADV/Mask/iris duration=0.7][maskFadeIn path=Image/ADV/Mask/blinds duration=0.7]
            [transFadeOut type=right duration=0.6][transFadeIn type=up duration=0.6]
            [fadeImageOn color=#FF4D5E alpha=0.5 duration=0.4][fadeImageOff duration=0.4][fade color=#FFFFFF duration=0.3][fade color=#FFFFFF00 duration=0.3]
            [2dBackground id=next path=Image/ADV/Background/bay_night color=#FFFFFF00]
            [crossFade id=ground crossID=next color=#FFFFFF crossColor=#FFFFFF duration=0.8]
            """
        ),
        (
            "色",
            """
            [imageEffect name=MainCamera label=Sepia][wait time=0.7][imageEffectOff name=MainCamera label=Sepia]
            [imageEffect name=MainCamera label=Negapoji][wait time=0.7][imageEffectOff name=MainCamera label=Negapoji]
            [imageEffect name=Anim2DCamera label=BlackOut][wait time=0.7][imageEffect name=MainCamera label=GrayScale][wait time=0.7]
            [imageEffectOff name=MainCamera label=GrayScale][imageEffectOff name=Anim2DCamera label=BlackOut][ramp color=#BFE8FF value=0.1]
            """
        ),
        (
            "粒子",
            """
            [2dParticle id=p path=Particle/ADV/petals order=4][2dParticle id=s path=Particle/ADV/sparkle order=2 position=-330,150]
            [ComicIconParticle id=1 path=Particle/ADV/manpu_04_feel_sad anim2DCharaID=b position=390,300 scale=1.2 duration=0.2]
            [ComicIconParticle id=2 path=Particle/ADV/manpu_06_note anim2DCharaID=a position=-390,270][wait time=1.2]
            [2dParticle id=s position=330,150 rotation=90 color=#FFD92E duration=0.6][moveParticle position=0,0 duration=0.4][ComicIconParticleEnd id=1][2dParticleEnd id=p]
            [2dParticle id=c path=Particle/ADV/confetti order=4][2dParticle id=w path=Particle/ADV/snow]
            """
        ),
        (
            "カットイン",
            """
            [cutInOn leftCharaId=a rightCharaId=b leftCharaPos=0,-2,0 rightCharaPos=0.2,-2,0 leftColor=#1F6FDB rightColor=#E5484D cutInType=1 leftAnimation=nod duration=0.3]
            [wait time=0.8][cutInOff cutInType=1 duration=0.3]
            [cutInLinkOn id=b leftCharaPos=0,-2,0 leftPath=Image/ADV/Background/gym duration=0.3]
            [cutInLinkSecondOn id=a viewType=1 rightCharaPos=0.2,-2,0 rightColor=#FFD92E duration=0.3][wait time=0.8][cutInLinkOff duration=0.3]
            """
        ),
        (
            "音",
            """
            [music cueSheet=Bgm_Adv_Usual loop=true duration=0.5][wait time=1][PauseMusic pause=true]
            [SE cueSheet=Se_Whistle_Outdoor pitch=300][PauseSE pause=true][wait time=0.3][PauseSE][wait time=0.5][StopSE][PauseMusic]
            [voiceSetCueSheet][Voice id=a value=1][PauseVoice][StopVoice][wait time=1][StopMusic duration=1]
            """
        ),
        (
            "テロップ",
            """
            [titleAnimation text=防波堤の約束,第2話][wordTelop text=三日後 duration=1 mask=false]
            [plainTitle text=第2話,防波堤の約束 duration=0.4 delay=0.6][continueAnimation duration=1][figures id=a][viewer][endAnimation duration=1]
            """
        ),
    ];
}
