// What a page's scripts find beside the members of its elements. "send" and "log" are all that leaves the page.
(send, log) => {
    // Keyed by the element's script object, so this works only because the host hands out the same
    // object for the same element each time.
    const listeners = new WeakMap();

    // No element is built from this class. Its prototype goes to the host, which sets it under
    // each wrapped node, so "this" is the element and "instanceof Node" holds for it.
    class Node {
        get innerText() { return this.textContent; }
        set innerText(text) { this.textContent = text; }
        get style() { return styleOf(this); }

        append(...things) {
            for (const thing of things)
                this.appendChild(thing instanceof Node ? thing : document.createTextNode(String(thing)));
        }

        insertAdjacentHTML(place, html) {
            // An unknown place gives undefined here, and taking it apart throws before anything is
            // changed. A null "next" puts the nodes at the parent's end.
            const [parent, next] = {
                beforebegin: [this.parentNode, this],
                afterbegin: [this, this.firstChild],
                beforeend: [this, null],
                afterend: [this.parentNode, this.nextSibling],
            }[place];
            const box = document.createElement('div');
            box.innerHTML = html;
            // Inserting a node takes it out of the box, which is what brings this loop to its end.
            while (box.firstChild)
                parent.insertBefore(box.firstChild, next);
        }

        addEventListener(type, listener) { listen(this, type, listener); }
        removeEventListener(type, listener) { listeners.get(this)?.[type]?.delete(listener); }
        click() { fire(this, 'click'); }
    }

    function listen(target, type, listener) {
        if (!listeners.has(target))
            listeners.set(target, {});
        // A set keeps the order of adding and calls a listener that was added twice only once.
        (listeners.get(target)[type] ??= new Set()).add(listener);
    }

    // An element's own handler, as a script or the page's text has set it, comes before those that were added.
    function handlersOf(target, type) {
        const code = target.getAttribute?.('on' + type);
        const own = target['on' + type] ?? (code && Function('event', code));
        // The list is a copy, so handlers that add or remove listeners don't disturb the round in
        // progress.
        return [own, ...listeners.get(target)?.[type] ?? []].filter(handler => typeof handler === 'function');
    }

    // Tells an element, all around it and the window. False if a handler wants nothing else to happen.
    function fire(target, type) {
        let goesOn = true;
        const event = {
            type,
            target,
            defaultPrevented: false,
            preventDefault() { this.defaultPrevented = true; },
            stopPropagation() { goesOn = false; },
        };
        // The document has no parent, so the window follows it, and after the window null ends the
        // loop. An element outside the document never gets as far as the window.
        for (let at = target; at && goesOn; at = at.parentNode ?? (at === document ? globalThis : null)) {
            event.currentTarget = at;
            for (const handler of handlersOf(at, type)) {
                if (handler.call(at, event) === false)
                    event.preventDefault();
            }
        }
        return !event.defaultPrevented;
    }

    // An element's "style" attribute as an object: style.backgroundColor is its "background-color".
    function styleOf(element) {
        const nameOf = key => key.replace(/[A-Z]/g, letter => '-' + letter.toLowerCase());
        // Splits at the first colon only, so a value may hold colons: "a: b:c" gives "a" and
        // "b:c".
        const read = () => Object.fromEntries((element.getAttribute('style') ?? '').split(';')
            .map(declaration => declaration.split(/:(.*)/s).map(part => part.trim()))
            .filter(([name, value]) => name && value));
        return new Proxy({}, {
            get: (_, key) => read()[nameOf(String(key))] ?? '',
            set(_, key, value) {
                // With "color: red", setting backgroundColor to "blue" writes "color: red;
                // background-color: blue". An emptied value stays in the attribute, but the next
                // read drops it.
                const all = Object.entries({ ...read(), [nameOf(String(key))]: value });
                element.setAttribute('style', all.map(([name, value]) => `${name}: ${value}`).join('; '));
                return true;
            },
        });
    }

    const write = (...things) => log(things.map(String).join(' '));
    Object.assign(globalThis, {
        Node,
        window: globalThis,
        self: globalThis,
        parent: globalThis,
        console: { log: write, info: write, warn: write, error: write, debug: write },
        postMessage: message => send(String(message)),
        addEventListener: (type, listener) => listen(globalThis, type, listener),
        removeEventListener: (type, listener) => Node.prototype.removeEventListener.call(globalThis, type, listener),
    });
    return { elements: Node.prototype, fire };
}
