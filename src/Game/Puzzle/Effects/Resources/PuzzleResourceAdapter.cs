namespace Lumo;

/// <summary>Loads and holds the pictures and sounds that a play needs beyond those of its scene.</summary>
public sealed class PuzzleResourceAdapter : Component
{
    /// <summary>What the leader calls out with its skill.</summary>
    const int SkillVoice = 5;

    static readonly string[] Music = [AppDefine.BGM.PUZZLE, AppDefine.BGM.FEVER, AppDefine.BGM.MIRACLE];

    static readonly string[] Sounds =
    [
        AppDefine.SE.PUZZLE_START_READY,
        AppDefine.SE.PUZZLE_START_GO,
        AppDefine.SE.PUZZLE_END,
        AppDefine.SE.COUNT_DOWN,
        // From the touch of a piece to the result.
        .. Enumerable.Range(17, 34).Select(static number => $"se_{number:D4}"),
        AppDefine.SE.PICO_HAMMER1,
        AppDefine.SE.PICO_HAMMER2,
    ];

    public static ReservedResource Reserved { get; } = new();

    public PuzzleResource Puzzle => Object.Need<PuzzleResource>();

    public PieceResource Piece => Object.Need<PieceResource>();

    public EventResource Event { get; } = new();

    public MultiPlayResource MultiPlay { get; } = new();

    public bool IsLoaded { get; private set; }

    static PuzzleManager Play => PuzzleManager.Inst!;

    static CharacterResourceManager Characters => CharacterResourceManager.Inst;

    /// <summary>Loads all that the play's start record asks for.</summary>
    public IEnumerator<Wait> Load(PuzzleDataAdapter dataAdapter)
    {
        var start = dataAdapter.StartData;
        var (leader, companion) = (start.Character.Main, start.Character.Sub);
        List<CharacterData> cast = companion.ID > 0 ? [leader, companion] : [leader];
        yield return Start(LoadLeader(leader, cast));
        cast.AddRange([
            .. start.Character.OtherList,
            .. start.Character.ExtraItemList,
            .. start.Character.EventItemList,
        ]);
        // The leader is asked for too: a friend's character on trial is not among the pictures that home has loaded.
        foreach (var character in cast)
            yield return Characters.LoadCharacterSpriteDirectly(character.ID);
        if (Play.IsBoss)
            yield return Start(
                LoadBossSheet(start.Event.Boss?.AssetBundleName ?? "", start.Event.Boss?.AssetName ?? "")
            );
        Piece.Init(cast);
        HandOutPictures(dataAdapter);
        yield return Start(PrelaodSoundData(leader, Reserved.AudioDict));
        if (Play.IsMultiPlay)
            yield return Start(LoadPlayerIcons());
        yield return Wait.Frame;
        IsLoaded = true;
    }

    public IEnumerator<Wait> PrelaodSoundData(
        CharacterData mainCharacter,
        Dictionary<string, AudioResource> additionalSEList
    )
    {
        string[] ofTutorial = Play.IsTutorial ? [AppDefine.SE.MISSION_CLEAR] : [];
        var voice = AppDefine.Voice.ToName(mainCharacter.Voice, SkillVoice);
        // One after the other, each would cost the start of the play a frame or more.
        yield return SoundManager.Inst.PreloadForScene(
            Music.Union(Sounds).Union(ofTutorial).Union(additionalSEList.Keys).Append(voice)
        );
    }

    static IEnumerator<Wait> LoadLeader(CharacterData leader, List<CharacterData> pair)
    {
        if (!Characters.Is2DResourceLoaded)
            yield return Characters.Init2D(pair);
        else
            Log.Info("2Dピースはロード済みです。");
        if (!Characters.IsBaseAnimatorsLoaded)
            yield return Characters.LoadBaseAnimators();
        if (Characters.IsPuzzleCharacterResourceCached && Characters.MainCharacter?.CharacterID == leader.ID)
        {
            Log.Info("メイン＆サブキャラクターはロード済みです。");
            yield break;
        }
        yield return Characters.InitMainCharactcerResource(leader.ID);
        Characters.ClearAndSaveResourceForPuzzle();
    }

    IEnumerator<Wait> LoadBossSheet(string package, string asset)
    {
        (Event.AssetBundleName, Event.ImageBossSheet.Name) = (package, asset);
        if (package.Length > 0 && asset.Length > 0)
        {
            var load = AssetBundleManager.Instance.LoadAssetAsync<Template>(package, asset);
            yield return load;
            Event.ImageBossSheet.Template = load.GetAsset<Template>();
        }
        if (Event.ImageBossSheet.Template is null)
            Log.Warning($"アセットバンドルからのロードに失敗しました。AsestBundle:{package} AssetName:{asset}");
    }

    /// <summary>Also to the kinds that are not drawn yet. One whose character is unknown stays without.</summary>
    void HandOutPictures(PuzzleDataAdapter dataAdapter)
    {
        var kinds = dataAdapter.Piece;
        foreach (
            var kind in (PieceProfile?[])[.. kinds.List, kinds.Sub, .. kinds.ExtraItemList, .. kinds.EventItemList]
        )
            kind?.Sprite = Piece.PieceSpriteDict.GetValueOrDefault(kind.ID);
    }

    IEnumerator<Wait> LoadPlayerIcons()
    {
        MultiPlay.Init();
        var versus = Common.Inst.MultiPlayManager;
        yield return Start(LoadIcon(versus.MineUserProfile?.IconURL, icon => MultiPlay.MineIcon = icon));
        yield return Start(LoadIcon(versus.OpponentUserProfile?.IconURL, icon => MultiPlay.OpponentIcon = icon));
    }

    static IEnumerator<Wait> LoadIcon(string? address, Action<Sprite?> take)
    {
        if (string.IsNullOrEmpty(address))
            yield break;
        var download = PictureCache.Load(address);
        yield return download;
        take(download.Sprite);
    }
}
