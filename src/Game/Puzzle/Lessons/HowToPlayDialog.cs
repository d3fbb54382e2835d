using System.Numerics;

namespace Lumo;

/// <summary>The dialog of pages to leaf through. Its opener fills it, and closes it through the footer.</summary>
public sealed class HowToPlayDialog : BaseDialog
{
    public const string PATH = "Dialogs/HowToPlayDialog";

    /// <summary>The strip below the pages for their number and the arrows. A single page needs none.</summary>
    const float BarHeight = 68;

    readonly Dictionary<int, Action> _actionList = [];
    Vector2 _size;

    Image _imageTitlePlate = null!;
    Image _imageTitle = null!;
    Label _textPage = null!;
    SceneObject _pageViewContents = null!;
    SceneObject _buttonBG = null!;
    PagingScrollRect _pagingScrollRect = null!;
    SceneObject _characterRoot = null!;
    int _page = -1;

    public void SetTitleImage(string spriteName)
    {
        _imageTitle.Sprite = ResourceManager.Inst.GetSprite(spriteName);
        _imageTitle.SetNativeSize();
    }

    public void SetTitlePlateActive(bool isActive) => _imageTitlePlate.Object.Active = isActive;

    /// <summary>Adds a last page, and shows it.</summary>
    /// <param name="actionOnButtonPlay">Gives the page a play button.</param>
    public void AddContent(SceneObject page, Action? actionOnButtonPlay = null)
    {
        page.SetParent(_pageViewContents);
        page.Show();
        if (actionOnButtonPlay is not null)
            _actionList[_pagingScrollRect.PageMax - 1] = actionOnButtonPlay;
        ShowControls();
    }

    /// <summary>Glides to a page, counted from 0.</summary>
    public void SetPage(int page) => _pagingScrollRect.SetPage(page, isDirect: false);

    /// <summary>Has a character stand before the pages, and repeat a motion.</summary>
    public void ShowCharacter(int characterID, string motion) => Start(Perform(characterID, motion));

    public void OnTapPlay() => _actionList.GetValueOrDefault(_page)?.Invoke();

    protected override void OnCreate()
    {
        (_window, _animator) = (Object.Need("Window"), Get<Animator>());
        _size = _window.Place.Size;
        _imageTitlePlate = _window.Need<Image>("ImageTitlePlate");
        _imageTitle = _window.Need<Image>("ImageTitle");
        _textPage = _window.Need<Label>("TextPage");
        _pageViewContents = _window.Need("Content");
        _buttonBG = _window.Need("ImageButtonBG");
        _pagingScrollRect = _window.Need<PagingScrollRect>("PagingScrollView");
        _characterRoot = _window.Need("CharacterRoot");
    }

    protected override void OnUpdate()
    {
        if (_page != _pagingScrollRect.CurrentPage)
            ShowControls();
    }

    IEnumerator<Wait> Perform(int characterID, string motion)
    {
        var stand = _characterRoot.Add<CharacterStand>();
        yield return stand.Show(characterID);
        while (stand.Character?.Object.OrNone()?.GetInChildren<Animator>() is { } animator)
        {
            animator.Play(motion);
            yield return Wait.Frame;
            yield return new WaitForAnimation(animator);
        }
    }

    void ShowControls()
    {
        _page = _pagingScrollRect.CurrentPage;
        var count = _pagingScrollRect.PageMax;
        _buttonBG.Active = _actionList.ContainsKey(_page);
        _textPage.Object.Active = count > 1;
        _window.Place.Size = count > 1 ? _size : _size - new Vector2(0, BarHeight);
        _textPage.Text = $"{_page + 1}/{count}";
    }
}
